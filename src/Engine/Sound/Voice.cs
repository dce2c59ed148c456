using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>One clip that is being heard. The game changes it, the mixer reads it, on two threads.</summary>
public sealed class Voice(Clip clip, int take, double pitch, float volume, bool isLoop, int startSample)
{
    // A volume that jumps is heard as a click.
    private const float GainStep = 1 / (0.005f * Signal.Rate);

    private double position = startSample;
    private float gain = startSample == 0 ? volume : 0;
    private volatile bool isPaused, isStopped;
    private volatile float volume = volume;

    public Clip Clip => clip;

    public bool IsStopped => isStopped;

    public float Volume
    {
        get => volume;
        set => volume = value;
    }

    public bool IsPaused
    {
        get => isPaused;
        set => isPaused = value;
    }

    public void Stop() => isStopped = true;

    /// <summary>Adds what is heard next. False when the voice has ended.</summary>
    internal bool MixInto(Span<float> output, float share)
    {
        var isLeaving = isStopped || isPaused;
        if (isLeaving && gain == 0) return !isStopped;
        // It begins as soon as its samples are made.
        if (!clip.IsMade(take)) return true;

        var samples = clip.Samples(take);
        var target = isLeaving ? 0 : volume * share;
        foreach (ref var sample in output)
        {
            if (position >= samples.Length)
            {
                if (!isLoop) return false;
                position %= samples.Length;
            }
            gain += Math.Clamp(target - gain, -GainStep, GainStep);
            var index = (int)position;
            float here = samples[index], next = index + 1 < samples.Length ? samples[index + 1] : isLoop ? samples[0] : 0;
            sample += gain * (here + (next - here) * (float)(position - index)) / short.MaxValue;
            position += pitch;
            if (isLeaving && gain == 0) break;
        }
        return true;
    }
}
