using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>Shows on an object what it plays, and changes softly from one motion to the next.</summary>
internal sealed class Actor(GameObject gameObject)
{
    /// <summary>Bodies stand in their pose before cameras and labels look for them.</summary>
    public const int Order = -100;

    private readonly CreatureRenderer? creature = gameObject.GetBelow<CreatureRenderer>();

    // How the body stood apart from the new motion when that began; null: nothing was ever left behind.
    private Pose? rest;
    private bool hasBent;
    private bool isChanging;
    private float fadeSeconds;
    private float fadedSeconds;

    // null: nothing was played yet
    public Playback? Now { get; private set; }

    /// <summary>How many motions it has played.</summary>
    public int Plays { get; private set; }

    public void Play(Motion motion, bool isLooping, float speed, float fade)
    {
        Plays++;
        // Monsters in a crowd change their motions all the time: one playback serves for them all.
        Now ??= new Playback { Motion = motion };
        (Now.Motion, Now.IsLooping, Now.Speed, Now.Seconds) = (motion, isLooping, speed, 0);
        (fadeSeconds, fadedSeconds) = (fade, 0);
        isChanging = hasBent && fade > 0;
    }

    public void Advance(float seconds, Action<string>? reached)
    {
        fadedSeconds += seconds;
        Now?.Advance(seconds, reached);
    }

    public void Show()
    {
        if (Now is not { } now) return;
        now.Motion.Move?.Invoke(gameObject.Transform, now.Moment);

        // What nobody sees needs no pose, only its time.
        if (creature is not { Enabled: true } || now.Motion.Bend is not { } bend) return;

        var pose = creature.Pose;
        if (isChanging) (rest ??= new Pose(creature.Creature.Body)).Take(pose);
        bend(pose, now.Moment);
        if (isChanging) rest?.Subtract(pose);
        (isChanging, hasBent) = (false, true);

        if (rest is not null && fadedSeconds < fadeSeconds) pose.Add(rest, 1 - Noise.Ease(fadedSeconds / fadeSeconds));
        creature.Settle();
    }
}
