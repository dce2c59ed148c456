using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Content.Sounds;

/// <summary>Bow, arrow and what an arrow strikes.</summary>
internal static class Archery
{
    /// <summary>
    /// The string leaves the fingers; 12 ms later it slaps to rest, the limbs thump, the string flutters and the arrow
    /// hisses away. A higher <paramref name="pitch"/> is a lighter bow.
    /// </summary>
    public static Signal Shoot(Dice dice, double pitch, double thump)
    {
        var release = Noise(dice, 0.012).Band(2600, 0.8).Strike(0.0005, 0.012).Peak(0.2);
        Mode[] bow =
        [
            new(128 * pitch, 1, 0.15), new(236 * pitch, 0.7, 0.09), new(415 * pitch, 0.8, 0.09), new(760 * pitch, 0.5, 0.05),
        ];
        var limbs = Tap(1.2).Ring(0.3, bow).Peak(0.8 * thump);
        var slap = Noise(dice, 0.09).Band(1150 * pitch, 0.5).Strike(0.001, 0.07).Peak(0.75);
        var flutter = Pluck(dice, 0.4, 98 * pitch, 0.45, 0.5).High(170).Strike(0.004, 0.5).Peak(0.4);
        var hiss = Noise(dice, 0.32).Band(new Ramp(0, 3600, 0.32, 900), 1.1).Shape(new Ramp(0, 0, 0.04, 1, 0.32, 0)).Peak(0.1);
        return (release + (limbs + slap + flutter + hiss).After(0.012)).In(Place.Field, 0.2);
    }

    /// <summary>Wood that bends and fingers on the string: it creaks faster the further it is drawn.</summary>
    public static Signal Draw(Dice dice)
    {
        const double Length = 0.55;
        var grains = new Signal[4];
        for (var i = 0; i < grains.Length; i++)
        {
            var hz = dice.Range(520, 760);
            grains[i] = Tap(0.6).Ring(0.05, new(hz, 1, 0.03), new(hz * 2.3, 0.7, 0.02), new(hz * 4.1, 0.5, 0.012)).Peak(1);
        }

        var creak = Scatter(dice, Length, new Ramp(0, 25, 0.35, 120, Length, 20), grains).Peak(0.7);
        var stretch = Noise(dice, Length).Band(new Ramp(0, 900, Length, 1900), 2.5).Peak(0.35);
        return (creak + stretch).Shape(new Ramp(0, 0, 0.12, 0.6, 0.4, 1, Length, 0)).In(Place.Field, 0.1);
    }

    /// <summary>An arrow that is followed: its feathers hum in the air and turn, lower and lower as it slows down.</summary>
    public static Signal Flight(Dice dice)
    {
        const double Length = 2.4;
        var air = Noise(dice, Length).Band(new Ramp(0, 2600, 0.5, 1700, Length, 620), 1.6).Peak(1);
        var feathers = Noise(dice, Length).Band(new Ramp(0, 760, Length, 260), 7).Peak(0.8);
        var turning = Sine(Length, new Ramp(0, 15, Length, 8));
        var all = air + feathers;
        for (var i = 0; i < all.Samples.Length; i++) all.Samples[i] *= 0.75f + 0.25f * turning.Samples[i];
        return all.Shape(new Ramp(0, 0, 0.1, 1, 1, 0.7, Length, 0)).In(Place.Field, 0.15);
    }

    /// <summary>A short flight in slowed time, heard from right behind: the air swells until the arrow is there.</summary>
    public static Signal Rush(Dice dice)
    {
        const double Length = 0.62, There = 0.5;
        var air = Noise(dice, Length).Band(new Ramp(0, 480, There, 1700), 1.2).Peak(1);
        var feathers = Noise(dice, Length).Band(new Ramp(0, 230, There, 520), 6).Peak(0.9);
        var turning = Sine(Length, new Ramp(0, 9, There, 21));
        var all = air + feathers;
        for (var i = 0; i < all.Samples.Length; i++) all.Samples[i] *= 0.7f + 0.3f * turning.Samples[i];
        return all.Shape(new Ramp(0, 0, 0.05, 0.2, There, 1, Length, 0)).In(Place.Field, 0.12);
    }

    /// <summary>Crossbow of the turret: latch, then a short tight string.</summary>
    public static Signal Crossbow(Dice dice)
        => Firearms.Clack(dice, 1600, 0.3).Peak(0.35) + Shoot(dice, pitch: 1.5, thump: 0.9).After(0.03);

    /// <summary>Straw boss: soft thud, crushed fibres, then the shaft shivers.</summary>
    public static Signal HitStraw(Dice dice)
    {
        var thud = Noise(dice, 0.24).Band(260, 0.45).Low(900).Strike(0.004, 0.2).Peak(1);
        var boss = Tap(2.5).Ring(0.25, new(112, 1, 0.17), new(196, 0.9, 0.13), new(318, 0.7, 0.1)).Peak(0.45);
        var fibre = Noise(dice, 0.006).Band(2300, 0.8).Strike(0.001, 0.006);
        var crunch = Scatter(dice, 0.11, new Ramp(0, 1100, 0.11, 80), fibre).Shape(new Ramp(0, 1, 0.11, 0)).Peak(0.45);
        return (thud + boss + crunch + Shiver(dice, 0.32)).In(Place.Field, 0.12);
    }

    /// <summary>Arrow into earth, hide or undergrowth: dull and short.</summary>
    public static Signal HitSoft(Dice dice)
    {
        var thud = Noise(dice, 0.18).Low(new Ramp(0, 1300, 0.05, 320)).High(90).Strike(0.003, 0.15).Peak(1);
        var body = Tap(3).Ring(0.2, new(98, 1, 0.13), new(174, 0.8, 0.09)).Peak(0.5);
        var slap = Noise(dice, 0.04).Band(1050, 0.8).Strike(0.001, 0.03).Peak(0.4);
        return (thud + body + slap + Shiver(dice, 0.08)).In(Place.Field, 0.15);
    }

    /// <summary>Arrow into an animal, seen close: a blow that one feels, and time that runs again.</summary>
    public static Signal HitHide(Dice dice)
    {
        var blow = Soft(0.3, new Ramp(0, 330, 0.05, 150, 0.3, 78)).Strike(0.002, 0.26).Peak(0.9);
        var skin = Noise(dice, 0.05).Band(1500, 0.7).Strike(0.0008, 0.035).Peak(0.55);
        return (HitSoft(dice).Peak(0.9) + blow + skin).In(Place.Field, 0.1);
    }

    /// <summary>A heavy dart in a hard body.</summary>
    public static Signal HitWood(Dice dice)
    {
        var board = Tap(0.5).Ring(0.3, Body.Wood(290, 0.16)).Peak(0.8);
        var chip = Noise(dice, 0.07).Band(1500, 0.5).Strike(0.0008, 0.05).Peak(0.8);
        return (board + chip + Shiver(dice, 0.25)).In(Place.Room, 0.2);
    }

    /// <summary>The stuck shaft swings about 40 times a second and rattles against what holds it.</summary>
    private static Signal Shiver(Dice dice, double level)
    {
        var wood = Noise(dice, 0.35).Ring(0.35, new(430, 1, 0.02), new(910, 0.9, 0.015), new(1780, 0.7, 0.01));
        var swing = Sine(0.35, new Ramp(0, 23, 0.35, 18));
        for (var i = 0; i < wood.Samples.Length; i++)
            wood.Samples[i] *= MathF.Pow(swing.Samples[i], 4);
        return wood.Strike(0.002, 0.45).Peak(level).After(0.012);
    }
}
