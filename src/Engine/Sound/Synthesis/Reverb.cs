using System.Numerics;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Puts a sound in a place: four delay lines that feed each other, behind a blur, plus the clear echoes.</summary>
public static class Reverb
{
    // Lengths without common divisors, or the tail would ring.
    private static readonly int[] Lines = [1423, 1867, 2377, 2957];
    private static readonly int[] Blurs = [149, 383, 613, 941];

    /// <summary>The signal grows by the echo's tail.</summary>
    public static Signal In(this Signal dry, Place place, double mix)
    {
        var result = Tail(dry.Samples, dry.Samples.Length + Signal.Length(place.Fall * 0.8), place, mix, isLoop: false).Add(dry);
        foreach (var (seconds, level) in place.Echoes)
            result.Add(dry, seconds, level * mix * 1.5);
        return result;
    }

    /// <summary>The loop keeps its length, and its tail runs into its own beginning.</summary>
    public static Signal AroundIn(this Signal dry, Place place, double mix)
    {
        var result = Tail(dry.Samples, dry.Samples.Length, place, mix, isLoop: true).Add(dry);
        foreach (var (seconds, level) in place.Echoes)
            result.AddAround(dry, seconds, level * mix * 1.5);
        return result;
    }

    private static Signal Tail(float[] dry, int length, Place place, double mix, bool isLoop)
    {
        var source = Blur(dry, length, isLoop);
        var output = new float[length];
        int a = (int)(Lines[0] * place.Size), b = (int)(Lines[1] * place.Size);
        int c = (int)(Lines[2] * place.Size), d = (int)(Lines[3] * place.Size);
        var mask = (int)BitOperations.RoundUpToPowerOf2((uint)d + 1) - 1;
        var memory = new Vector4[mask + 1];
        float Keep(int line) => (float)Math.Pow(0.001, line / (place.Fall * Signal.Rate));
        Vector4 keep = new(Keep(a), Keep(b), Keep(c), Keep(d)), smooth = Vector4.Zero, signs = new(1, -1, 1, -1);
        var treble = (float)(1 - Math.Exp(-2 * Math.PI * place.TrebleHz / Signal.Rate));
        var wet = (float)(mix * 0.35);
        // A loop is heard as if it had been running before.
        var warmUp = isLoop ? Math.Min(length, Signal.Length(place.Fall)) : 0;
        for (var i = -warmUp; i < length; i++)
        {
            var heard = new Vector4(
                memory[(i - a) & mask].X, memory[(i - b) & mask].Y, memory[(i - c) & mask].Z, memory[(i - d) & mask].W);
            smooth += treble * (heard - smooth);
            var input = source[i < 0 ? i + length : i] + 1e-15f;
            memory[i & mask] = new Vector4(input) + (smooth - new Vector4(Vector4.Dot(smooth, Vector4.One) * 0.5f)) * keep;
            if (i >= 0) output[i] = wet * Vector4.Dot(smooth, signs);
        }
        return new Signal(output);
    }

    // Four all-pass filters turn a click into a short wash; without them the room answers with a rattle.
    private static float[] Blur(float[] dry, int length, bool isLoop)
    {
        var blurred = new float[length];
        dry.CopyTo(blurred, 0);
        foreach (var delay in Blurs)
        {
            var line = new float[delay];
            var at = 0;
            for (var i = isLoop ? -delay * 8 : 0; i < length; i++)
            {
                ref var sample = ref blurred[i < 0 ? i + length : i];
                var old = line[at];
                var input = sample + 0.62f * old;
                line[at] = input;
                if (i >= 0) sample = old - 0.62f * input;
                if (++at == delay) at = 0;
            }
        }
        return blurred;
    }
}
