using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>
/// Plays one clip at a time, as loud everywhere, from where its object is seen. It counts on the stage's clock, so a game goes
/// the same way whether anybody listens or not.
/// </summary>
public sealed class SoundSource : Component
{
    private Clip? clip;
    private float volume = 1;
    private int startSample;
    [NotCopied] private bool isStarted;
    [NotCopied] private bool isLooping;
    [NotCopied] private double startedAtSeconds;
    [NotCopied] private Voice? voice; // null: nobody listens

    /// <summary>A new clip ends the old one. null: there is none, and playing it does nothing.</summary>
    public Clip? Clip
    {
        get => clip;
        set
        {
            Stop();
            clip = value;
        }
    }

    /// <summary>0 is silent, 1 is full.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (voice is not null) voice.Volume = volume;
        }
    }

    /// <summary>Its object has no place that could be seen: it is heard from the middle.</summary>
    public bool IsEverywhere { get; set; }

    /// <summary>Counts from the next <see cref="Play"/> on.</summary>
    public bool IsLoop { get; set; }

    public bool IsPlaying => isStarted && clip is not null && (isLooping || Reached < clip.Samples().Length);

    /// <summary>Where it plays, or where it will begin when it is played.</summary>
    public int Sample
    {
        get => IsPlaying && clip is not null ? (int)(Reached % clip.Samples().Length) : isStarted ? 0 : startSample;
        set
        {
            var goesOn = IsPlaying;
            HoldAt(Math.Max(value, 0));
            if (goesOn) Play();
        }
    }

    private float Side => IsEverywhere ? 0 : Hearing.SideOf(Transform);

    private long Reached => startSample + (long)((Clock.RealSeconds - startedAtSeconds) * Signal.Rate);

    /// <summary>Once, as loud as it is, whatever else sounds and whatever becomes of the object that asks for it.</summary>
    /// <param name="from">where it is heard; null: in the middle</param>
    public static void PlayOnce(Clip? clip, float volume = 1, Transform? from = null)
    {
        if (clip is not null) Stage.Current.Mixer?.Play(clip, volume, side: from is null ? 0 : Hearing.SideOf(from));
    }

    /// <summary>From the beginning, or from where it was paused.</summary>
    public void Play()
    {
        HoldAt(isStarted ? 0 : startSample);
        if (clip is null || !IsRunning) return;

        isStarted = true;
        isLooping = IsLoop;
        startedAtSeconds = Clock.RealSeconds;
        voice = Stage.Mixer?.Play(clip, volume, isLooping, startSample, Side);
    }

    public void Pause() => HoldAt(Sample);

    public void Stop() => HoldAt(0);

    // After all has moved, and the eye too.
    protected internal override void OnAfterFrame()
    {
        if (voice is null || IsEverywhere) return;
        if (IsPlaying) voice.Side = Side;
        else voice = null;
    }

    protected internal override void OnDisabled() => Stop();

    private void HoldAt(int sample)
    {
        voice?.Stop();
        voice = null;
        isStarted = false;
        startSample = sample;
    }
}
