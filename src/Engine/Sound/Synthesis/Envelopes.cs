/*
 * Multiplies samples by a level that changes over time, from a strike, a ramp or two straight
 * fades. Each method writes into the signal it is given and returns that same signal, so calls
 * chain, but a signal used elsewhere changes there too.
 */
namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>How loud a signal is over time.</summary>
public static class Envelopes
{
    /// <summary>A struck sound: straight attack, then a fall by 60 dB in <paramref name="fall"/> seconds.</summary>
    public static Signal Strike(this Signal signal, double attack, double fall)
    {
        var rise = Signal.Length(attack);
        var level = 1f;
        var keep = (float)Math.Pow(0.001, 1 / (fall * Signal.Rate));
        var samples = signal.Samples;
        for (var i = 0; i < samples.Length; i++)
        {
            // The attack ends at factor 1, and only then does the level start to shrink.
            if (i < rise) samples[i] *= (i + 1f) / rise;
            else samples[i] *= level *= keep;
        }
        return signal;
    }

    public static Signal Shape(this Signal signal, Ramp level)
    {
        var glide = new Glide(level);
        foreach (ref var sample in signal.Samples.AsSpan())
            sample *= glide.Next();
        return signal;
    }

    public static Signal Fade(this Signal signal, double inSeconds, double outSeconds)
    {
        var samples = signal.Samples;
        // Capped, so a long fade can't index outside a short signal.
        var rise = Math.Min(Signal.Length(inSeconds), samples.Length);
        var fall = Math.Min(Signal.Length(outSeconds), samples.Length);
        for (var i = 0; i < rise; i++)
            samples[i] *= i / (float)rise;
        for (var i = 0; i < fall; i++)
            samples[^(i + 1)] *= i / (float)fall;
        return signal;
    }
}
