using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>Many people at once. Voices that share a vowel share one mouth, which costs a tenth of a mouth for each.</summary>
internal static class Spectators
{
    /// <param name="joy">1 for a good hit; for the best there is, they cheer on and on</param>
    public static Signal Cheer(Dice dice, double joy)
    {
        var length = 1.7 * joy;
        var men = Voices(dice, length, (int)(10 * joy), 190, 300, hold: 0.5, rise: 1.22, drop: 0.85).High(650);
        var women = Voices(dice, length, (int)(8 * joy), 320, 520, hold: 0.5, rise: 1.18, drop: 0.85).High(750);
        var roar = Pink(dice, length).Band(1150, 0.5).Peak(0.35);
        var voices = men.Say(Vowel.Ae, Vowel.A, 1, 0.6).Peak(0.8) + women.Say(Vowel.E, Vowel.Ae, 1.17, 0.6).Peak(0.7) + roar;
        voices.Shape(new Ramp(0, 0, 0.12, 0.35, 0.5, 1, length * 0.5, 0.9, length, 0));

        Signal[] hands = [Clap(dice), Clap(dice), Clap(dice), Clap(dice), Clap(dice)];
        var claps = Scatter(dice, length, new Ramp(0, 5, 0.6, 75, length * 0.7, 70, length, 12), hands)
            .Shape(new Ramp(0, 0.6, 0.6, 1, length * 0.7, 0.9, length, 0.1)).Peak(0.7);
        var all = voices + claps;
        for (var at = dice.Range(0.4, 0.7); at < length - 0.6; at += dice.Range(0.6, 1.1)) all.Add(Whistle(dice).Peak(0.07), at);
        return all.Resize(length).In(Place.Hall, 0.3).Fade(0.01, 0.5);
    }

    public static Signal Boo(Dice dice)
    {
        const double Length = 2.4;
        var low = Voices(dice, Length, 16, 105, 175, hold: 1.4, rise: 1.02, drop: 0.8).Say(Vowel.U, Vowel.U, 1, 0.8).Peak(1);
        var high = Voices(dice, Length, 7, 190, 270, hold: 1.3, rise: 1.02, drop: 0.8).Say(Vowel.U, Vowel.O, 1.15, 0.8).Peak(0.5);
        var murmur = Pink(dice, Length).Band(420, 0.6).Peak(0.25);
        return (low + high + murmur).Shape(new Ramp(0, 0, 0.25, 0.9, 1.1, 1, Length, 0)).In(Place.Hall, 0.25).Fade(0.01, 0.4);
    }

    /// <summary>People who wait for the next arrow, and talk. Nobody is understood.</summary>
    public static Signal Murmur(Dice dice)
    {
        const double Length = 12;
        var men = Voices(dice, Length + 1, 70, 95, 170, hold: 0.1, rise: 1.08, drop: 0.88).Say(Vowel.Uh, Vowel.Uh, 1, 0.5);
        var women = Voices(dice, Length + 1, 55, 170, 290, hold: 0.1, rise: 1.1, drop: 0.86).Say(Vowel.E, Vowel.E, 1.17, 0.5);
        return (men.Peak(1) + women.Peak(0.7)).Low(1900).Loop(1).AroundIn(Place.Field, 0.3);
    }

    /// <summary>Voices that start one after another, rise a little, hold and fall.</summary>
    private static Signal Voices(
        Dice dice, double seconds, int count, double lowHz, double highHz, double hold, double rise, double drop)
    {
        var all = Signal.Silence(seconds);
        for (var i = 0; i < count; i++)
        {
            // A third of them are quick to shout, the others join in.
            var start = i < count / 3 ? dice.Range(0, 0.25) : dice.Range(0, seconds - hold - 0.5);
            double length = hold + dice.Range(0.2, 0.7), hz = dice.Range(lowHz, highHz);
            var voice = Buzz(dice, length, new Ramp(0, hz, length * 0.3, hz * rise, length, hz * drop), rough: 0.25);
            all.Add(voice.Fade(0.1, length * 0.5), start, dice.Range(0.4, 1));
        }
        return all;
    }

    /// <summary>Two palms: a very short burst whose pitch depends on how the hands are cupped.</summary>
    private static Signal Clap(Dice dice)
        => Noise(dice, 0.05).Band(dice.Range(850, 2300), 1.3).Strike(0.0008, dice.Range(0.02, 0.045)).Peak(1);

    private static Signal Whistle(Dice dice)
    {
        var hz = dice.Range(1900, 2500);
        return Sine(0.55, new Ramp(0, hz * 0.8, 0.15, hz * 1.25, 0.3, hz * 1.1, 0.55, hz * 0.75)).Fade(0.04, 0.2);
    }
}
