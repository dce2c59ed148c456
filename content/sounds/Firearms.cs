using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>Pistol, rifle, cannon and the metal parts of weapons.</summary>
internal static class Firearms
{
    public static Signal Pistol(Dice dice, Place place, double echo)
        => (Burst(dice, weight: 1, crack: 1) + Slide(dice).Peak(0.14)).In(place, echo);

    public static Signal Rifle(Dice dice, Place place, double echo)
        => (Burst(dice, weight: 1.5, crack: 1.3) + Slide(dice).Peak(0.1)).In(place, echo);

    /// <summary>A shot from another lane: less crack, more room.</summary>
    public static Signal FarPistol(Dice dice) => Burst(dice, weight: 1.1, crack: 0.7).Low(3000).In(Place.Range, 1.1);

    public static Signal Cannon(Dice dice)
    {
        var smoke = Noise(dice, 0.6).Low(700).Strike(0.02, 0.9).Peak(0.5);
        return (Burst(dice, weight: 2.3, crack: 0.4) + smoke).In(Place.Field, 0.4);
    }

    /// <summary>A cord of powder burns down: it hisses, spits and crackles, round and round.</summary>
    public static Signal Fuse(Dice dice)
    {
        const double Length = 2;
        const int Sparks = 60;
        var hiss = Noise(dice, Length + 0.5).Band(5200, 0.8).Loop(0.5).Shape(Ramp.Drift(dice, Length, 18, 0.35, 1)).Peak(0.5);
        var breath = Noise(dice, Length + 0.5).Band(1500, 0.7).Loop(0.5).Shape(Ramp.Drift(dice, Length, 11, 0.2, 1)).Peak(0.3);
        for (var spark = 0; spark < Sparks; spark++)
        {
            var pop = Noise(dice, 0.014).Band(dice.Range(1800, 5000), 1.2).Strike(0.0005, 0.012).Peak(dice.Range(0.2, 1));
            hiss.AddAround(pop, dice.Range(0, Length));
        }

        return hiss.Add(breath).AroundIn(Place.Field, 0.15);
    }

    /// <summary>Slide pulled back, held, let go: scrape, stop, spring, slam.</summary>
    public static Signal Chamber(Dice dice)
    {
        var back = Scrape(dice, 0.13, 2300, 3400) + Clack(dice, 1700, 0.5).Gain(0.55).After(0.125);
        var forward = Scrape(dice, 0.06, 3300, 2300) + Clack(dice, 2150, 0.6).After(0.055);
        return (back + forward.After(0.27)).In(Place.Range, 0.15);
    }

    /// <summary>The magazine finds the grip, slides up and locks.</summary>
    public static Signal Magazine(Dice dice)
    {
        var up = Clack(dice, 1250, 0.4).Gain(0.3) + Scrape(dice, 0.16, 1500, 2600).After(0.01);
        var locks = Clack(dice, 1500, 0.8) + Clack(dice, 2700, 0.2).Gain(0.35).After(0.025);
        return (up + locks.After(0.17)).In(Place.Range, 0.12);
    }

    /// <summary>Report of a loaded controller: magazine and slide in one gesture.</summary>
    public static Signal Loaded(Dice dice) => Magazine(dice) + Chamber(dice).Gain(0.8).After(0.3);

    /// <summary>The hammer falls on nothing.</summary>
    public static Signal Empty(Dice dice)
        => (Clack(dice, 2900, 0.2) + Clack(dice, 2100, 0.2).Gain(0.25).After(0.03)).In(Place.Room, 0.12);

    /// <summary>Two steel parts meet: hard modes, a grain of noise and the dull weight behind them.</summary>
    public static Signal Clack(Dice dice, double hz, double weight)
    {
        var steel = Tap(0.12).Ring(0.12, Body.Metal(hz, 0.07)).Peak(0.7);
        var grit = Noise(dice, 0.025).Band(hz * 1.6, 0.6).Strike(0.0005, 0.018).Peak(0.7);
        var frame = Tap(0.9).Ring(0.12, new(380, 1, 0.04), new(660, 0.8, 0.035), new(1050, 0.6, 0.03)).Peak(weight);
        return (steel + grit + frame).Peak(1);
    }

    /// <summary>
    /// Muzzle blast without a place: crack, body, rest of the gas, push. <paramref name="weight"/> 1 is a pistol,
    /// 1.5 a rifle, 2.5 a cannon.
    /// </summary>
    public static Signal Burst(Dice dice, double weight, double crack)
    {
        var air = Noise(dice, 0.3 * weight + 0.1);
        var snap = air.Copy().High(1900).Strike(0.0003, 0.05).Peak(crack);
        var body = air.Copy().Band(560 / weight, 0.35).Strike(0.0005, 0.15 * weight).Peak(1.2);
        var rest = air.Low(1700 / weight).Strike(0.001, 0.5 * weight).Peak(0.3);
        var push = Sine(0.25 * weight, new Ramp(0, 190 / weight, 0.05, 90 / weight)).Strike(0.0008, 0.12 * weight).Peak(0.4);
        return (snap + body + rest + push).Drive(1.7).Low(9000);
    }

    /// <summary>The slide runs back and forward again right after the shot.</summary>
    private static Signal Slide(Dice dice)
        => Clack(dice, 1900, 0.5).Gain(0.6).After(0.045) + Clack(dice, 2300, 0.8).After(0.095);

    /// <summary>Metal slides on metal.</summary>
    private static Signal Scrape(Dice dice, double seconds, double fromHz, double toHz)
        => Noise(dice, seconds).Band(new Ramp(0, fromHz, seconds, toHz), 1.3)
            .Shape(new Ramp(0, 0, seconds * 0.2, 0.7, seconds * 0.9, 1, seconds, 0)).Peak(0.22);
}
