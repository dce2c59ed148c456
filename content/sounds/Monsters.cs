using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>The wave-defence game: monsters, and the frost that slows them.</summary>
internal static class Monsters
{
    public static Signal Hurt(Dice dice)
    {
        var hit = Archery.HitSoft(dice).Peak(0.6);
        var pitch = new Ramp(0, 230, 0.04, 310, 0.26, 130);
        var cry = Throat.Call(dice, 0.26, pitch, Vowel.Ae, Vowel.Uh, size: 0.85, rough: 0.5, breath: 0.3);
        return (hit + cry.After(0.015)).In(Place.Field, 0.15);
    }

    /// <summary>A growl that swells into a blow on the wall.</summary>
    public static Signal Attack(Dice dice)
    {
        var pitch = new Ramp(0, 85, 0.25, 150, 0.34, 110);
        var growl = Throat.Call(dice, 0.34, pitch, Vowel.O, Vowel.A, size: 0.75, rough: 0.7, breath: 0.4)
            .Shape(new Ramp(0, 0.3, 0.26, 1, 0.34, 0.5)).Peak(0.7);
        var swing = Noise(dice, 0.2).Band(new Ramp(0, 500, 0.2, 1900), 1.4).Shape(new Ramp(0, 0, 0.17, 1, 0.2, 0)).Peak(0.2);
        var beams = Tap(0.8).Ring(0.4, Body.Wood(135, 0.25)).Peak(0.45);
        var blow = beams + Noise(dice, 0.15).Band(420, 0.4).Strike(0.002, 0.13).Peak(0.9);
        return (growl + swing.After(0.12) + blow.After(0.31)).In(Place.Field, 0.2);
    }

    /// <summary>A taunt in nonsense syllables: one for each step of the tune, which counts from the voice's own pitch.</summary>
    public static Signal Taunt(Dice dice, double hz, double stepSeconds, params double[] tune)
    {
        Vowel[] mouth = [Vowel.A, Vowel.E, Vowel.O, Vowel.I, Vowel.U];
        var length = stepSeconds * 0.85;
        var all = Signal.Silence(tune.Length * stepSeconds + 0.15);
        for (var i = 0; i < tune.Length; i++)
        {
            var note = hz * tune[i];
            var pitch = new Ramp(0, note * 0.9, length * 0.3, note * 1.08, length, note * 0.85);
            Vowel from = mouth[i % mouth.Length], to = mouth[(i * 2 + 1) % mouth.Length];
            all.Add(Throat.Call(dice, length, pitch, from, to, size: 0.95, rough: 0.4, breath: 0.15), i * stepSeconds);
        }
        return all.In(Place.Field, 0.2);
    }

    /// <summary>Frost spreads: splinters of glass over a rising breath.</summary>
    public static Signal Freeze(Dice dice)
    {
        var breath = Noise(dice, 1.1).Band(new Ramp(0, 900, 0.5, 4200, 1.1, 2600), 1.2)
            .Shape(new Ramp(0, 0, 0.25, 1, 1.1, 0)).Peak(0.35);
        return (breath + Debris.Splinters(dice, 1.2, new Ramp(0, 70, 0.4, 45, 1.2, 5)).Peak(0.6)).In(Place.Hall, 0.35);
    }

    /// <summary>Icy wind while the frost lasts; it is started again as soon as it ends, so both ends are soft.</summary>
    public static Signal Frost(Dice dice)
    {
        const double Length = 1.8;
        var wind = Noise(dice, Length).Band(Ramp.Drift(dice, Length, 4, 1300, 2600), 3).Peak(1);
        return (wind + Debris.Splinters(dice, Length, 9).Peak(0.35)).Fade(0.25, 0.25);
    }
}
