using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>One clip that is being heard. The game changes it and the mixer reads it, on two threads.</summary>
public sealed class Voice(Clip clip, int take, double pitch, float volume, bool isLoop, int startSample, float side)
{
    // A volume that jumps is heard as a click, and music that jumps in as a fault.
    private readonly float gainStep = 1 / ((clip.IsBackground ? 0.25f : 0.005f) * Signal.Rate);
    private volatile float volume = volume;
    private volatile float side = side;
    private volatile bool isStopped;
    private double position = startSample;
    private (float Left, float Right) gain = startSample == 0 && !clip.IsSeamless ? Shares(volume, side) : (0, 0);

    public Clip Clip => clip;

    public float Volume
    {
        get => volume;
        set => volume = value;
    }

    /// <summary>Where it comes from: -1 is the left, 1 the right.</summary>
    public float Side
    {
        get => side;
        set => side = value;
    }

    public bool IsStopped => isStopped;

    public void Stop() => isStopped = true;

    /// <summary>Adds what is heard next, left and right in turn. False: it has ended.</summary>
    internal bool MixInto(Span<float> output, float share)
    {
        // Until its samples are made, it waits.
        if (!clip.IsMade(take)) return !isStopped;

        var samples = clip.Samples(take);
        var isLeaving = isStopped;
        var target = Shares(isLeaving ? 0 : volume * share, side);
        for (var i = 0; i < output.Length; i += Mixer.Channels)
        {
            if (isLeaving && gain is (0, 0)) return false;
            if (position >= samples.Length)
            {
                if (!isLoop) return false;
                position %= samples.Length;
            }
            gain.Left += Math.Clamp(target.Left - gain.Left, -gainStep, gainStep);
            gain.Right += Math.Clamp(target.Right - gain.Right, -gainStep, gainStep);
            var index = (int)position;
            float here = samples[index], next = index + 1 < samples.Length ? samples[index + 1] : isLoop ? samples[0] : 0;
            var now = (here + (next - here) * (float)(position - index)) / short.MaxValue;
            output[i] += gain.Left * now;
            output[i + 1] += gain.Right * now;
            position += pitch;
        }
        return true;
    }

    /// <summary>Equally loud from everywhere; full on both sides in the middle.</summary>
    private static (float Left, float Right) Shares(float volume, float side)
    {
        var (sin, cos) = MathF.SinCos((side + 1) * MathF.PI / 4);
        return (volume * MathF.Sqrt(2) * cos, volume * MathF.Sqrt(2) * sin);
    }
}
