using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>Fruit game, space game, and what falls into the lake of the ducks.</summary>
internal static class Arcade
{
    /// <summary>Fruit bursts: skin cracks, flesh squelches, juice drips. Firm (1) is an apple, soft (0.5) a melon.</summary>
    public static Signal Smash(Dice dice, double firm)
    {
        var crack = Noise(dice, 0.005).Band(2600 * firm, 1).Strike(0.0005, 0.005);
        var skin = Scatter(dice, 0.03, 700, crack).Peak(0.5);
        var squelch = new Ramp(0, 1500 * firm, 0.07, 420 * firm, 0.13, 850 * firm, 0.24, 300);
        var flesh = Noise(dice, 0.24).Band(squelch, 1.6).Strike(0.003, 0.26).Peak(1);
        var thud = Tap(2).Ring(0.16, new(150 * firm, 1, 0.1), new(290 * firm, 0.8, 0.07)).Peak(0.45);
        var juice = Scatter(dice, 0.5, new Ramp(0, 1, 0.08, 45, 0.5, 8), Drop(dice), Drop(dice), Drop(dice)).Peak(0.2);
        return (skin + flesh + thud + juice).In(Place.Room, 0.2);
    }

    /// <summary>Something falls into the lake: a slap, and drops that come down after it.</summary>
    public static Signal Splash(Dice dice)
    {
        var slap = Noise(dice, 0.32).Band(new Ramp(0, 1100, 0.32, 320), 0.7).Strike(0.002, 0.3).Peak(1);
        var spray = Noise(dice, 0.45).Band(2600, 0.7).Shape(new Ramp(0, 0, 0.05, 1, 0.45, 0)).Peak(0.16);
        var drops = Scatter(dice, 0.8, new Ramp(0, 0, 0.2, 30, 0.8, 4), Drop(dice), Drop(dice), Drop(dice)).Peak(0.25);
        return (slap + spray + drops).In(Place.Field, 0.15);
    }

    /// <summary>A bubble shield or a life is lost: a soft double fall.</summary>
    public static Signal LoseLife(Dice dice)
    {
        var tune = Tune.Play(dice, "e4 c4 g#3:3", 0.12, Instruments.Marimba, tailSeconds: 0.8);
        var sigh = Sine(0.5, new Ramp(0, 320, 0.5, 90)).Fade(0.01, 0.4).Gain(0.25);
        return (tune + sigh).In(Place.Hall, 0.25);
    }

    /// <summary>Light gun: a falling electric tone with a short spark.</summary>
    public static Signal Laser(Dice dice)
    {
        var pitch = new Ramp(0, 1900, 0.05, 900, 0.26, 210);
        var beam = Fm(0.26, pitch, 1.51, new Ramp(0, 0.35, 0.26, 0.05)).Strike(0.001, 0.26);
        var spark = Noise(dice, 0.05).High(3000).Strike(0.0005, 0.03).Peak(0.35);
        var kick = Sine(0.1, new Ramp(0, 190, 0.1, 60)).Strike(0.001, 0.09).Peak(0.5);
        return (beam + spark + kick).Drive(1.4).In(Place.Hall, 0.25);
    }

    /// <summary>The beam passes and fades.</summary>
    public static Signal Miss(Dice dice)
    {
        var beam = Soft(0.22, new Ramp(0, 330, 0.22, 165)).Fade(0.01, 0.18);
        var air = Noise(dice, 0.2).Band(1400, 1).Fade(0.05, 0.15).Peak(0.15);
        return (beam + air).In(Place.Hall, 0.25);
    }

    /// <summary>Energy disc shatters: glass pieces over a falling hum.</summary>
    public static Signal DiscBreaks(Dice dice)
    {
        var hum = Fm(0.4, new Ramp(0, 520, 0.4, 110), 2.01, new Ramp(0, 0.5, 0.4, 0)).Strike(0.001, 0.35).Peak(0.6);
        var crack = Noise(dice, 0.06).High(1500).Strike(0.0004, 0.05).Peak(0.7);
        var pieces = Debris.Splinters(dice, 0.5, new Ramp(0, 220, 0.12, 70, 0.5, 5)).Peak(0.7);
        return (hum + crack + pieces).In(Place.Hall, 0.3);
    }

    /// <summary>One step of "ready, steady, go"; the last is higher and longer.</summary>
    public static Signal Countdown(double hz, double seconds)
    {
        var tone = Fm(seconds, hz, 2, new Ramp(0, 0.25, seconds, 0.02)).Fade(0.004, seconds * 0.7);
        var below = Sine(seconds, hz / 2).Fade(0.004, seconds * 0.7).Gain(0.5);
        return (tone + below).In(Place.Hall, 0.3);
    }

    /// <summary>The trapped bubble rings higher as it closes.</summary>
    private static Signal Drop(Dice dice)
    {
        var hz = dice.Range(750, 1900);
        return Sine(0.045, new Ramp(0, hz, 0.045, hz * 1.7)).Strike(0.002, 0.045);
    }
}
