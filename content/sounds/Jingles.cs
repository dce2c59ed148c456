using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;
using static Fletchwise.Engine.Sound.Synthesis.Instruments;

namespace Fletchwise.Content.Sounds;

/// <summary>The button, and short tunes that tell something. All keep to G major, so they fit over the music.</summary>
internal static class Jingles
{
    /// <summary>Finger on light wood.</summary>
    public static Signal Button(Dice dice)
    {
        var wood = Tap(0.35).Ring(0.09, Body.Wood(780, 0.06)).Peak(1);
        var finger = Noise(dice, 0.012).Band(2600, 0.7).Strike(0.0005, 0.012).Peak(0.5);
        return (wood + finger).In(Place.Room, 0.1);
    }

    /// <summary>A card that is turned: the finger alone.</summary>
    public static Signal Tick(Dice dice)
    {
        var card = Noise(dice, 0.02).Band(1900, 0.8).Strike(0.001, 0.02).Peak(0.6);
        return (Tap(0.25).Ring(0.06, Body.Wood(1350, 0.04)).Peak(1) + card).In(Place.Room, 0.08);
    }

    public static Signal Line(Dice dice, string notes, double stepSeconds, Instrument instrument)
        => Tune.Play(dice, notes, stepSeconds, instrument).In(Place.Hall, 0.3);

    public static Signal Win(Dice dice)
    {
        const double Step = 0.11;
        var run = Tune.Play(dice, "g4 b4 d5 g5 - d5 g5+b5:5", Step, Marimba);
        var chord = Tune.Play(dice, "- - - g4:3 b4+d5+g5:6", Step, Horn).Gain(0.45);
        var bell = Tune.Play(dice, "- - - - - - g6:4", Step, Chime).Gain(0.2);
        return (run + chord + bell).In(Place.Hall, 0.35);
    }

    /// <summary>Start of a hunt: the horn calls, then the animal itself.</summary>
    public static Signal Hunt(Dice dice, string horn, Signal animal, double gain)
        => Tune.Play(dice, horn, 0.14, Horn, tailSeconds: 0.5).In(Place.Forest, 0.5)
            .Resize(1.9 + animal.Seconds).Add(animal, 1.45, gain);

    /// <summary>Hops of the rabbit: quick wooden thirds.</summary>
    public static Signal Hops(Dice dice) => Tune.Play(dice, "d5 g5 - e5 a5 - g5 d6", 0.085, Marimba, tailSeconds: 0.7);

    /// <summary>Drum and horn: the next wave comes.</summary>
    public static Signal NextWave(Dice dice)
    {
        const double Step = 0.13;
        var drum = Tune.Play(dice, "g2 - g2 g2 g2 - g2", Step, Drum);
        var horn = Tune.Play(dice, "- - d4:2 g4:5", Step, Horn).Gain(0.6);
        return (drum + horn).In(Place.Field, 0.35);
    }
}
