using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>
/// Makes one stream of all voices. The game plays into it; a sound device takes samples out of it, on a thread of its own.
/// </summary>
public sealed class Mixer(Random random)
{
    public const int MostEffects = 20;
    public const int MostOfOneClip = 3;

    private const double PitchSpread = 0.03;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = new(64);
    private readonly Limiter limiter = new(Knee: 0.8f, Ceiling: 0.98f);
    private Ducking ducking = new();

    public Voice Play(Clip clip, float volume = 1, bool isLoop = false, int startSample = 0)
    {
        clip.Prepare();
        var take = random.Next(clip.TakeCount);
        // A tune that changes its pitch sounds out of tune, and a button that does sounds broken.
        var hasFixedPitch = IsBackground(clip) || clip.Role is MixRole.Cue or MixRole.Button;
        var pitch = hasFixedPitch ? 1 : 1 + PitchSpread * (2 * random.NextDouble() - 1);
        var voice = new Voice(clip, take, pitch, volume, isLoop, startSample);
        lock (gate)
        {
            if (!IsBackground(clip)) MakeRoomFor(clip);
            if (clip.Role is MixRole.Cue or MixRole.Blast) ducking.Begin();
            voices.Add(voice);
        }
        return voice;
    }

    /// <summary>Fills the output with what is heard next.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (gate)
        {
            ducking.Advance(output.Length / (float)Signal.Rate);
            var kept = 0;
            for (var i = 0; i < voices.Count; i++)
            {
                var voice = voices[i];
                if (voice.MixInto(output, IsBackground(voice.Clip) ? ducking.Level : 1)) voices[kept++] = voice;
            }
            voices.RemoveRange(kept, voices.Count - kept);
        }
        foreach (ref var sample in output)
            sample = limiter.Limit(sample);
    }

    private static bool IsBackground(Clip clip) => clip.Role is MixRole.Music or MixRole.Ambience;

    // The oldest gives way, first of the same clip, then of all.
    private void MakeRoomFor(Clip clip)
    {
        int all = 0, same = 0;
        Voice? oldest = null, oldestSame = null;
        foreach (var voice in voices)
        {
            if (voice.IsStopped || IsBackground(voice.Clip)) continue;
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
