namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>What a signal keeps of its low and high tones, and how hard it is driven.</summary>
public static class Filters
{
    private const int Block = 32;

    private enum Pass { Low, High, Band }

    public static Signal Low(this Signal signal, Ramp hz, double q = 0.7) => Filter(signal, hz, q, Pass.Low);

    public static Signal High(this Signal signal, Ramp hz, double q = 0.7) => Filter(signal, hz, q, Pass.High);

    public static Signal Band(this Signal signal, Ramp hz, double q) => Filter(signal, hz, q, Pass.Band);

    /// <summary>Soft overdrive: thickens and limits. 1 is gentle, 8 is a blast.</summary>
    public static Signal Drive(this Signal signal, double amount)
    {
        var factor = (float)amount;
        foreach (ref var sample in signal.Samples.AsSpan())
        {
            var x = Math.Clamp(sample * factor, -3, 3);
            sample = x * (27 + x * x) / (27 + 9 * x * x);
        }
        return signal;
    }

    // State-variable filter with trapezoidal integrators: it stays stable while its frequency moves.
    private static Signal Filter(Signal signal, Ramp hz, double q, Pass pass)
    {
        var samples = signal.Samples;
        float damping = (float)(1 / q), a1 = 0, a2 = 0, a3 = 0, state1 = 0, state2 = 0;
        for (var start = 0; start < samples.Length; start += Block)
        {
            if (start == 0 || !hz.IsConstant)
            {
                var share = Math.Clamp(hz.At(start / (double)Signal.Rate) / Signal.Rate, 0.0002, 0.45);
                var g = MathF.Tan(MathF.PI * (float)share);
                a1 = 1 / (1 + g * (g + damping));
                a2 = g * a1;
                a3 = g * a2;
            }
            var end = Math.Min(start + Block, samples.Length);
            for (var i = start; i < end; i++)
            {
                // Numbers next to zero are very slow to calculate with.
                var input = samples[i] + 1e-15f;
                var rest = input - state2;
                var band = a1 * state1 + a2 * rest;
                var low = state2 + a2 * state1 + a3 * rest;
                state1 = 2 * band - state1;
                state2 = 2 * low - state2;
                samples[i] = pass switch
                {
                    Pass.Low => low,
                    Pass.Band => damping * band,
                    _ => input - damping * band - low,
                };
            }
        }
        return signal;
    }
}
