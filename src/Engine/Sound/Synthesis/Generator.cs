using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Where sound begins: noises, waves, knocks, strings, grains.</summary>
public static class Generator
{
    private const int CycleLength = 4096;

    private static readonly float[] SineCycle = Cycle(1);
    private static readonly float[] SoftCycle = Cycle(1, 0.5, 0.3, 0.15, 0.08, 0.04);

    /// <summary>White noise: equal energy for every hertz.</summary>
    public static Signal Noise(Dice dice, double seconds)
    {
        var signal = Signal.Silence(seconds);
        foreach (ref var sample in signal.Samples.AsSpan())
            sample = dice.Noise();
        return signal;
    }

    /// <summary>Pink noise: equal energy for every octave; wind, water, air.</summary>
    public static Signal Pink(Dice dice, double seconds)
    {
        var signal = Signal.Silence(seconds);
        float slow = 0, middle = 0, quick = 0;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            var white = dice.Noise();
            slow += 0.0045f * (white - slow);
            middle += 0.045f * (white - middle);
            quick += 0.35f * (white - quick);
            sample = 4.5f * slow + 1.5f * middle + 0.45f * quick + 0.08f * white;
        }
        return signal;
    }

    public static Signal Sine(double seconds, Ramp hz) => Wave(seconds, hz, SineCycle);

    /// <summary>A mellow tone of six harmonics: pads, basses, organ pipes.</summary>
    public static Signal Soft(double seconds, Ramp hz) => Wave(seconds, hz, SoftCycle);

    /// <summary>A sine whose pitch is shaken by a second sine: bells, lasers, electric tones.</summary>
    public static Signal Fm(double seconds, Ramp hz, double ratio, Ramp depth)
    {
        var signal = Signal.Silence(seconds);
        Glide pitch = new(hz), index = new(depth);
        float phase = 0, shaker = 0;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            var shaken = phase + index.Next() * Read(SineCycle, shaker) + 8; // 8 cycles more, so that it is never negative
            sample = Read(SineCycle, shaken - (int)shaken);
            var step = pitch.Next() / Signal.Rate;
            phase += step;
            phase -= (int)phase;
            shaker += step * (float)ratio;
            shaker -= (int)shaker;
        }
        return signal;
    }

    /// <summary>
    /// Vocal cords, reeds, engines: a sawtooth without mirrored tones. <paramref name="rough"/> (0 to 1) makes every
    /// cycle a little different in length and level: 0.05 is a clear voice, 0.3 hoarse, 0.7 a growl.
    /// </summary>
    public static Signal Buzz(Dice dice, double seconds, Ramp hz, double rough = 0.05)
    {
        var signal = Signal.Silence(seconds);
        var pitch = new Glide(hz);
        float phase = (float)dice.Range(0, 1), stretch = 1, level = 1;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            var step = pitch.Next() * stretch * (1f / Signal.Rate);
            sample = level * (2 * phase - 1 - Corner(phase, step));
            phase += step;
            if (phase < 1) continue;
            phase -= 1;
            stretch = 1 + 0.12f * (float)rough * dice.Noise();
            level = 1 - (float)(rough * dice.Range(0, 1));
        }
        return signal;
    }

    /// <summary>A knock to strike a body with. Short is hard (metal: 0.1 ms), long is soft (felt: 3 ms).</summary>
    public static Signal Tap(double milliseconds)
    {
        var signal = Signal.Silence(milliseconds / 1000);
        var samples = signal.Samples;
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (1 - MathF.Cos(2 * MathF.PI * (i + 0.5f) / samples.Length)) / samples.Length;
        return signal;
    }

    /// <summary>A plucked string: noise running round a delay line. <paramref name="bright"/> goes from 0 to 1.</summary>
    public static Signal Pluck(Dice dice, double seconds, double hz, double fall, double bright)
    {
        var signal = Signal.Silence(seconds);
        var period = Signal.Rate / hz;
        var whole = (int)period;
        float part = (float)(period - whole), keep = (float)Math.Pow(0.001, 1 / (fall * hz)), tone = (float)bright;
        var line = new float[whole + 1];
        float smooth = 0;
        for (var i = 0; i < line.Length; i++)
            line[i] = smooth += tone * (dice.Noise() - smooth);

        smooth = 0;
        var at = 0;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            var next = at == whole ? 0 : at + 1;
            sample = line[next] + (line[at] - line[next]) * part;
            smooth += tone * (sample - smooth);
            line[at] = smooth * keep;
            at = next;
        }
        return signal;
    }

    /// <summary>Many small sounds at random moments: claps, splinters, drops, crickets.</summary>
    public static Signal Scatter(Dice dice, double seconds, Ramp perSecond, params Signal[] grains)
    {
        const double step = 0.001;
        var signal = Signal.Silence(seconds);
        var untilNext = dice.Gap();
        for (double at = 0; at < seconds; at += step)
        {
            for (untilNext -= perSecond.At(at) * step; untilNext <= 0; untilNext += dice.Gap())
                signal.Add(dice.Pick(grains), at + dice.Range(0, step), dice.Range(0.25, 1));
        }
        return signal;
    }

    private static Signal Wave(double seconds, Ramp hz, float[] cycle)
    {
        var signal = Signal.Silence(seconds);
        var pitch = new Glide(hz);
        float phase = 0;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            sample = Read(cycle, phase);
            phase += pitch.Next() * (1f / Signal.Rate);
            if (phase >= 1) phase -= 1;
        }
        return signal;
    }

    private static float[] Cycle(params double[] harmonics)
    {
        var cycle = new float[CycleLength + 1];
        for (var i = 0; i < cycle.Length; i++)
        {
            for (var harmonic = 0; harmonic < harmonics.Length; harmonic++)
                cycle[i] += (float)(harmonics[harmonic] * Math.Sin(2 * Math.PI * i * (harmonic + 1) / CycleLength));
        }
        return cycle;
    }

    private static float Read(float[] cycle, float phase)
    {
        var at = phase * CycleLength;
        var index = (int)at;
        return cycle[index] + (cycle[index + 1] - cycle[index]) * (at - index);
    }

    // Rounds the jump of a sawtooth over two samples, which keeps mirrored tones out.
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var after = phase / step;
            return after + after - after * after - 1;
        }
        if (phase > 1 - step)
        {
            var before = (phase - 1) / step;
            return before * before + before + before + 1;
        }
        return 0;
    }
}
