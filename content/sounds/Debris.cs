using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>Things that break, burst and fall apart.</summary>
internal static class Debris
{
    public static Signal Explosion(Dice dice)
    {
        var rumble = Noise(dice, 1.3).Low(new Ramp(0, 2200, 0.2, 600, 1.3, 130)).Strike(0.004, 1.4).Peak(0.9);
        var splinter = Noise(dice, 0.012).Band(1500, 1).Strike(0.001, 0.012);
        var board = Tap(0.5).Ring(0.08, Body.Wood(460, 0.06));
        var pieces = Scatter(dice, 1.1, new Ramp(0, 10, 0.15, 90, 1.1, 12), splinter, board)
            .Shape(new Ramp(0, 0.3, 0.2, 1, 1.1, 0.2)).Peak(0.25);
        return (Firearms.Burst(dice, weight: 1.9, crack: 0.8) + rumble + pieces).Drive(1.4).In(Place.Field, 0.3);
    }

    /// <summary>The wall gives way: cracks come faster, then stones and beams come down.</summary>
    public static Signal Wall(Dice dice)
    {
        var crack = Noise(dice, 0.03).Band(1500, 0.6).Strike(0.0005, 0.025).Peak(0.8);
        var beam = Tap(0.8).Ring(0.3, Body.Wood(170, 0.2)).Peak(1);
        var stone = Tap(0.5).Ring(0.12, new(430, 1, 0.05), new(790, 0.7, 0.04), new(1340, 0.5, 0.03)).Peak(0.8);
        var fall = Scatter(dice, 1.7, new Ramp(0, 8, 0.3, 45, 0.9, 40, 1.7, 3), crack, beam, stone, stone).Peak(1);
        var dust = Noise(dice, 1.7).Low(new Ramp(0, 300, 0.4, 800, 1.7, 140)).Shape(new Ramp(0, 0, 0.35, 1, 1.7, 0)).Peak(0.7);
        return (crack + beam + fall + dust).Drive(1.2).In(Place.Field, 0.3);
    }

    /// <summary>A piece of armour is shot off: struck, then it falls and bounces.</summary>
    public static Signal Armour(Dice dice, double hz, double fall, double wood)
    {
        var ring = Tap(0.2).Ring(0.9, Body.Metal(hz, fall)).Peak(1);
        var strap = Tap(0.7).Ring(0.3, Body.Wood(230, 0.12)).Peak(wood * 0.5);
        var scratch = Noise(dice, 0.03).High(2000).Strike(0.0005, 0.025).Peak(0.4);
        var plate = ring + strap + scratch;
        return Signal.Silence(1.3)
            .Add(plate).Add(plate, 0.3, 0.35).Add(plate, 0.44, 0.2).Add(plate, 0.52, 0.1)
            .In(Place.Field, 0.15);
    }

    /// <summary>A glass ball bursts: one hard crack, a shower of pieces, some ring on the floor.</summary>
    public static Signal Glass(Dice dice)
    {
        var crack = Noise(dice, 0.07).High(1200).Strike(0.0003, 0.1).Peak(1);
        var ball = Tap(0.15).Ring(0.2, Body.Glass(1250, 0.12)).Peak(0.5);
        var shower = Splinters(dice, 0.8, new Ramp(0, 260, 0.12, 120, 0.8, 6)).Peak(0.5);
        return (crack + ball + shower).In(Place.Room, 0.25);
    }

    /// <summary>A bullet on a plate that hangs from a chain: one hard knock, and it sings for a while.</summary>
    public static Signal Steel(Dice dice)
    {
        var hz = dice.Range(880, 940);
        var knock = Noise(dice, 0.03).High(2600).Strike(0.0003, 0.02).Peak(0.5);
        var plate = Tap(0.15).Ring(1.3, Body.Metal(hz, 1.1)).Peak(1);
        var beat = Tap(0.15).Ring(1.1, Body.Metal(hz * 1.006, 0.9)).Peak(0.5);
        return (knock + plate + beat).In(Place.Range, 0.35);
    }

    /// <summary>Foam in cloth takes a bullet: dull, with the slap of paper over it.</summary>
    public static Signal Pad(Dice dice)
    {
        var thud = Noise(dice, 0.14).Low(new Ramp(0, 1500, 0.05, 300)).High(100).Strike(0.002, 0.12).Peak(1);
        var foam = Tap(2.5).Ring(0.16, new(128, 1, 0.09), new(225, 0.8, 0.07)).Peak(0.6);
        return (thud + foam + Paper(dice).Gain(0.6)).In(Place.Range, 0.2);
    }

    /// <summary>A padded figure comes apart: a last thud, straps that give way, and soft pieces that tumble.</summary>
    public static Signal Figure(Dice dice)
    {
        var strap = Noise(dice, 0.03).Band(1900, 0.7).Strike(0.0005, 0.025).Peak(0.6);
        var soft = Noise(dice, 0.09).Low(700).Strike(0.003, 0.08).Peak(1);
        var wood = Tap(0.6).Ring(0.12, Body.Wood(310, 0.07)).Peak(0.7);
        var tumble = Scatter(dice, 0.9, new Ramp(0, 4, 0.3, 22, 0.9, 5), soft, soft, wood).Peak(0.6);
        return (Pad(dice) + strap + strap.Copy().After(0.06) + tumble.After(0.12)).In(Place.Range, 0.2);
    }

    /// <summary>Rubber tears in half a millisecond; a small puff of air remains.</summary>
    public static Signal Balloon(Dice dice)
    {
        var tear = Noise(dice, 0.09).Band(1900, 0.3).Strike(0.0003, 0.05).Peak(1);
        var puff = Sine(0.07, new Ramp(0, 620, 0.07, 190)).Strike(0.0005, 0.05).Peak(0.2);
        return (tear + puff).Drive(2).In(Place.Field, 0.2);
    }

    /// <summary>It flutters for a moment.</summary>
    private static Signal Paper(Dice dice)
    {
        var flap = Noise(dice, 0.012).Band(2400, 0.6).Strike(0.001, 0.012);
        return Scatter(dice, 0.22, new Ramp(0, 90, 0.08, 40, 0.22, 12), flap).Shape(new Ramp(0, 1, 0.22, 0)).Peak(0.6);
    }

    public static Signal Splinters(Dice dice, double seconds, Ramp perSecond)
    {
        var pieces = new Signal[6];
        for (var i = 0; i < pieces.Length; i++)
            pieces[i] = Tap(0.12).Ring(0.25, Body.Glass(dice.Range(1900, 4600), dice.Range(0.08, 0.25))).Peak(1);
        return Scatter(dice, seconds, perSecond, pieces);
    }
}
