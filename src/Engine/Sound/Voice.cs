using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>One clip that is being heard. The game changes it and the mixer reads it, on two threads.</summary>
public sealed class Voice(Clip clip, int take, double pitch, float volume, bool isLoop, int startSample)
{
    // A volume that jumps is heard as a click, and music that jumps in as a fault.
    private readonly float gainStep = 1 / ((clip.IsBackground ? 0.25f : 0.005f) * Signal.Rate);
    private volatile float volume = volume;
    private volatile bool isStopped;
    private double position = startSample;
    private float gain = startSample == 0 && !clip.IsSeamless ? volume : 0;

    public Clip Clip => clip;

    public float Volume
    {
        get => volume;
        set => volume = value;
    }

    public bool IsStopped => isStopped;

    public void Stop() => isStopped = true;

    /// <summary>Adds what is heard next. False: it has ended.</summary>
    internal bool MixInto(Span<float> output, float share)
    {
        // Until its samples are made, it waits.
        if (!clip.IsMade(take)) return !isStopped;

        var samples = clip.Samples(take);
        var isLeaving = isStopped;
        var target = isLeaving ? 0 : volume * share;
        foreach (ref var sample in output)
        {
            if (isLeaving && gain == 0) return false;
            if (position >= samples.Length)
            {
                if (!isLoop) return false;
                position %= samples.Length;
            }
            gain += Math.Clamp(target - gain, -gainStep, gainStep);
            var index = (int)position;
            float here = samples[index], next = index + 1 < samples.Length ? samples[index + 1] : isLoop ? samples[0] : 0;
            sample += gain * (here + (next - here) * (float)(position - index)) / short.MaxValue;
            position += pitch;
        }
        return true;
    }
}
