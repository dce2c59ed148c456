using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>
/// Makes one stream of all that sounds, in two channels. The game plays into it; a sound device takes samples out of it, on a
/// thread of its own.
/// </summary>
public sealed class Mixer(Log log, int seed = 1)
{
    public const int Channels = 2;
    public const int MostEffects = 20;
    public const int MostOfOneClip = 3;

    private const float PitchSpread = 0.03f;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = new(64);
    // Speakers overshoot between two samples: 1 dB is left for that.
    private readonly Limiter limiter = new(Knee: 0.74f, Ceiling: 0.89f);
    private readonly Dice dice = new(seed);
    private readonly Ducking ducking = new();

    /// <summary>Makes sounds in the background before they are heard, the first needed first.</summary>
    public void Prepare(IEnumerable<Clip> clips) => Task.Run(() =>
    {
        foreach (var clip in clips)
            for (var take = 0; take < clip.TakeCount; take++)
                TryMake(clip, take);
    });

    /// <param name="side">-1 is the left, 1 the right</param>
    public Voice Play(Clip clip, float volume = 1, bool isLoop = false, int startSample = 0, float side = 0)
    {
        var take = dice.Whole(0, clip.TakeCount);
        // A tune that changes its pitch sounds out of tune, and a button that does sounds broken.
        var hasFixedPitch = clip.IsBackground || clip.Role is MixRole.Cue or MixRole.Button;
        var pitch = hasFixedPitch ? 1 : dice.Real(1 - PitchSpread, 1 + PitchSpread);
        var voice = new Voice(clip, take, pitch, volume, isLoop, startSample, side);
        if (!clip.IsMade(take)) Task.Run(() => Make(voice, take));

        lock (gate)
        {
            if (!clip.IsBackground) MakeRoomFor(clip);
            if (clip.Role is MixRole.Cue or MixRole.Blast) ducking.Begin();
            voices.Add(voice);
        }
        return voice;
    }

    /// <summary>Fills the output with what is heard next, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (gate)
        {
            ducking.Advance(output.Length / (float)(Channels * Signal.Rate));
            var kept = 0;
            for (var i = 0; i < voices.Count; i++)
            {
                var voice = voices[i];
                if (voice.MixInto(output, voice.Clip.IsBackground ? ducking.Level : 1)) voices[kept++] = voice;
            }
            voices.RemoveRange(kept, voices.Count - kept);
        }
        foreach (ref var sample in output)
            sample = limiter.Limit(sample);
    }

    private void Make(Voice voice, int take)
    {
        if (!TryMake(voice.Clip, take)) voice.Stop();
    }

    private bool TryMake(Clip clip, int take)
    {
        try
        {
            clip.Samples(take);
            return true;
        }
        catch (Exception exception)
        {
            log.Error($"The sound '{clip.Path}' can't be made", exception);
            return false;
        }
    }

    // The oldest gives way, first among the same clip, then among all.
    private void MakeRoomFor(Clip clip)
    {
        int all = 0, same = 0;
        Voice? oldest = null, oldestSame = null;
        foreach (var voice in voices)
        {
            if (voice.IsStopped || voice.Clip.IsBackground) continue;
            all++;
            oldest ??= voice;
            if (voice.Clip != clip) continue;
            same++;
            oldestSame ??= voice;
        }
        if (same >= MostOfOneClip) oldestSame?.Stop();
        else if (all >= MostEffects) oldest?.Stop();
    }
}
