using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>Plays the motions of its object by their numbers, one after the other with a soft change.</summary>
[Order(Actor.Order)]
public sealed class MotionPlayer : Component
{
    public const float UsualFadeSeconds = 0.3f;

    [NotCopied] private Actor? actor;
    private int rounds;

    /// <summary>A motion has come to its end, or a loop to the end of a round.</summary>
    public event Action<Motion>? Completed;

    /// <summary>A mark of the motion has come.</summary>
    public event Action<string>? Reached;

    public IReadOnlyList<Motion> Motions { get; init; } = [];

    /// <summary>-1: none was played yet</summary>
    [field: NotCopied]
    public int Current { get; private set; } = -1;

    [field: NotCopied]
    public bool IsPlaying { get; private set; }

    /// <summary>Where the present motion is; a loop counts on.</summary>
    public float Seconds
    {
        get => actor?.Now?.Seconds ?? 0;
        set
        {
            if (actor?.Now is not { } now) return;
            now.Seconds = value;
            rounds = (int)now.Progress;
            actor.Show();
        }
    }

    /// <summary>Of the present motion; 2 plays it in half its time.</summary>
    public float Speed
    {
        get => actor?.Now?.Speed ?? 1;
        set { if (actor?.Now is { } now) now.Speed = value; }
    }

    public void Play(int motion, bool isLooping = false, float speed = 1, float fadeSeconds = UsualFadeSeconds)
    {
        Current = motion;
        IsPlaying = true;
        rounds = 0;
        actor ??= new Actor(GameObject);
        actor.Play(Motions[motion], isLooping, speed, fadeSeconds);
        actor.Show();
    }

    public void Play(string motion, bool isLooping = false, float speed = 1, float fadeSeconds = UsualFadeSeconds)
        => Play(Number(motion), isLooping, speed, fadeSeconds);

    /// <summary>Stays as it is.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Goes on where it was stopped.</summary>
    public void Resume() => IsPlaying = Current >= 0;

    protected internal override void OnAfterFrame()
    {
        if (!IsPlaying || actor is not { Now: { } now }) return;
        var plays = actor.Plays;
        actor.Advance(Clock.FrameSeconds, Reached);
        actor.Show();
        if (plays != actor.Plays || now.Progress < rounds + 1) return;

        rounds = (int)now.Progress;
        IsPlaying = now.IsLooping;
        Completed.Tell(now.Motion);
    }

    private int Number(string name)
    {
        for (var i = 0; i < Motions.Count; i++)
            if (Motions[i].Name == name)
                return i;
        throw new ArgumentException($"'{GameObject.Transform.Path}' has no motion '{name}'.");
    }
}
