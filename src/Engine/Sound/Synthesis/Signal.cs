namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>
/// A mono signal. Filters and envelopes change it in place and return it, so calls chain;
/// take a <see cref="Copy"/> before sending one signal two ways. "+" makes a new signal.
/// </summary>
public sealed class Signal(float[] samples)
{
    /// <summary>Samples per second of every sound.</summary>
    public const int Rate = 44100;

    public float[] Samples { get; private set; } = samples;

    public double Seconds => Samples.Length / (double)Rate;

    /// <summary>The highest point, never quite 0, so that one may divide by it.</summary>
    public float Top
    {
        get
        {
            var top = 1e-9f;
            foreach (var sample in Samples)
                top = Math.Max(top, Math.Abs(sample));
            return top;
        }
    }

    public static Signal Silence(double seconds) => new(new float[Length(seconds)]);

    public static int Length(double seconds) => Math.Max(1, (int)(seconds * Rate));

    public static Signal operator +(Signal a, Signal b)
    {
        var (longer, shorter) = a.Samples.Length >= b.Samples.Length ? (a, b) : (b, a);
        return longer.Copy().Add(shorter);
    }

    public Signal Copy() => new((float[])Samples.Clone());

    public Signal Gain(double gain)
    {
        var factor = (float)gain;
        foreach (ref var sample in Samples.AsSpan())
            sample *= factor;
        return this;
    }

    /// <summary>Sets the highest point. Layers mixed by their peaks keep their balance whatever was filtered before.</summary>
    public Signal Peak(double level) => Gain(level / Top);

    /// <summary>Mixes another signal in at a time; what reaches past the end is cut.</summary>
    public Signal Add(Signal other, double atSeconds = 0, double gain = 1)
    {
        var start = (int)(atSeconds * Rate);
        var factor = (float)gain;
        float[] to = Samples, from = other.Samples;
        var count = Math.Min(from.Length, to.Length - start);
        for (var i = 0; i < count; i++)
            to[start + i] += from[i] * factor;
        return this;
    }

    /// <summary>Mixes another signal into a loop: what reaches past the end goes on at the front.</summary>
    public Signal AddAround(Signal other, double atSeconds, double gain = 1)
    {
        var factor = (float)gain;
        var to = Samples;
        var at = (int)(atSeconds * Rate) % to.Length;
        foreach (var sample in other.Samples)
        {
            to[at] += sample * factor;
            if (++at == to.Length) at = 0;
        }
        return this;
    }

    /// <summary>Gives the signal a new length: cut, or filled with silence.</summary>
    public Signal Resize(double seconds)
    {
        var resized = Samples;
        Array.Resize(ref resized, Length(seconds));
        Samples = resized;
        return this;
    }

    /// <summary>Cuts the end once it stays 66 dB below the peak.</summary>
    public Signal Trim()
    {
        var floor = Top * 0.0005f;
        var end = Samples.Length;
        while (end > 1 && Math.Abs(Samples[end - 1]) < floor)
            end--;
        Samples = Samples[..end];
        return this;
    }

    /// <summary>Moves the signal later by putting silence before it.</summary>
    public Signal After(double seconds) => Silence(seconds + Seconds).Add(this, seconds);

    /// <summary>Makes a seamless loop: the last part is faded over the first (equal power) and cut off.</summary>
    public Signal Loop(double overlapSeconds)
    {
        var overlap = Length(overlapSeconds);
        var length = Samples.Length - overlap;
        for (var i = 0; i < overlap; i++)
        {
            var angle = MathF.PI / 2 * i / overlap;
            Samples[i] = Samples[i] * MathF.Sin(angle) + Samples[length + i] * MathF.Cos(angle);
        }
        Samples = Samples[..length];
        return this;
    }
}
