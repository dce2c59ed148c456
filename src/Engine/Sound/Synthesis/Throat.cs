using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Shapes a buzz or a noise into a call: people, animals, monsters.</summary>
public static class Throat
{
    /// <summary>
    /// Sends the sound through a mouth that moves from one vowel to another. <paramref name="size"/> scales the
    /// resonances: 1 man, 1.17 woman, 1.5 small animal, 0.7 monster. <paramref name="sharp"/> narrows them.
    /// </summary>
    public static Signal Say(this Signal source, Vowel from, Vowel to, double size = 1, double sharp = 1)
    {
        var seconds = source.Seconds;
        Ramp Move(double a, double b) => a == b
            ? size * a
            : new Ramp(0, a * size, seconds * 0.25, a * size, seconds * 0.8, b * size);

        var first = source.Copy().Band(Move(from.First, to.First), 6 * sharp);
        var second = source.Copy().Band(Move(from.Second, to.Second), 9 * sharp);
        var third = source.Copy().Band(Move(from.Third, to.Third), 12 * sharp);
        return first.Add(second, gain: 0.65).Add(third, gain: 0.4).Add(source, gain: 0.04);
    }

    /// <summary>A whole call: cords with breath, one pitch ramp, one mouth movement.</summary>
    public static Signal Call(
        Dice dice, double seconds, Ramp hz, Vowel from, Vowel to, double size, double rough = 0.05, double breath = 0.08)
    {
        var air = Generator.Noise(dice, seconds).High(500);
        return Generator.Buzz(dice, seconds, hz, rough).Add(air, gain: breath * 2)
            .Say(from, to, size).Fade(0.012, 0.04).Peak(1);
    }
}
