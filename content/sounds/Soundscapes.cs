using Fletchwise.Engine.Sound;

namespace Fletchwise.Content.Sounds;

/// <summary>What the places of the game sound like.</summary>
public static class Soundscapes
{
    public static Soundscape Meadow() => new() { Bed = "Ambience/meadow", Calls = ["Ambience/bird"] };

    public static Soundscape Lake() => new() { Bed = "Ambience/lake", Calls = ["Ambience/frog", "Ambience/bird"] };

    public static Soundscape Stands() => new() { Bed = "Ambience/crowd" };

    public static Soundscape NightForest() => new() { Bed = "Ambience/night_forest", Calls = ["Ambience/owl", "Ambience/howl"] };

    public static Soundscape WinterNight() => new() { Bed = "Ambience/winter_night", Calls = ["Ambience/owl", "Ambience/howl"] };
}
