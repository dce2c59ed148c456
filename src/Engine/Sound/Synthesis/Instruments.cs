/*
 * Builds each note as a chain: a source from Generator, then resonance, filters or envelopes. The
 * signatures match Instrument, so some parameters go unused: the struck sounds and the shaker last
 * a fixed time whatever the seconds, while horn, pad and bass follow them.
 */
using Fletchwise.Engine.Maths;
using static Fletchwise.Engine.Sound.Synthesis.Generator;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>What signals and music are played on.</summary>
public static class Instruments
{
    public static Signal Marimba(Dice dice, double hz, double seconds)
        => Tap(0.4).Ring(1.1, new(hz, 1, 0.9), new(hz * 3.93, 0.8, 0.28), new(hz * 9.2, 0.6, 0.1));

    public static Signal Kalimba(Dice dice, double hz, double seconds)
        => Tap(0.25).Ring(2, new(hz, 1, 1.8), new(hz * 2.01, 0.5, 1.3), new(hz * 5.4, 1, 0.35), new(hz * 8.9, 0.8, 0.1));

    public static Signal Chime(Dice dice, double hz, double seconds)
        => Fm(1.6, hz, 3.5, new Ramp(0, 0.22, 0.4, 0.05, 1.6, 0)).Strike(0.002, 1.5);

    /// <summary>
    /// The extra 0.12 seconds are the fade-out, so the note holds for its full length first.
    /// </summary>
    public static Signal Horn(Dice dice, double hz, double seconds)
        => Buzz(dice, seconds + 0.12, new Ramp(0, hz * 0.97, 0.06, hz), 0.02)
            // Softer than the first: two equal ones silence each other now and then.
            .Add(Buzz(dice, seconds + 0.12, hz * 1.003, 0.02), gain: 0.35)
            .Low(new Ramp(0, hz * 1.2, 0.07, hz * 5, 0.3, hz * 3.5), 0.8)
            .Fade(0.035, 0.12).Gain(0.53);

    /// <summary>
    /// The two detuned tones beat slowly, once a second at 250 Hz. A note of 2 seconds lasts 2.5,
    /// rises for 0.8 and falls for the last 1.
    /// </summary>
    public static Signal Pad(Dice dice, double hz, double seconds)
        => Soft(seconds * 1.25, hz * 0.9985).Add(Soft(seconds * 1.25, hz * 1.0025))
            .Add(Soft(seconds * 1.25, hz * 3.997), gain: 0.2)
            .Fade(seconds * 0.4, seconds * 0.5).Gain(0.12);

    /// <summary>
    /// The knock is added after the fade, so its attack stays sharp.
    /// </summary>
    public static Signal Bass(Dice dice, double hz, double seconds)
        => Soft(seconds + 0.1, hz).Fade(0.006, Math.Min(0.3, seconds * 0.5)).Gain(0.35)
            .Add(Tap(0.5).Ring(0.12, new(hz * 5, 1, 0.08), new(hz * 11, 0.6, 0.04)).Peak(0.2));

    /// <summary>
    /// Noise has no pitch, so hz changes nothing.
    /// </summary>
    public static Signal Shaker(Dice dice, double hz, double seconds)
        => Noise(dice, 0.09).High(5500).Strike(0.012, 0.09).Gain(0.25);

    public static Signal Drum(Dice dice, double hz, double seconds)
        => Tap(1.2).Ring(0.5, Body.Skin(hz, 0.4)).Peak(0.7) + Noise(dice, 0.07).Band(900, 0.4).Strike(0.001, 0.06).Peak(0.5);
}
