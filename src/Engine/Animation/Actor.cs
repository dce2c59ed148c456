using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>Shows on an object what it plays, and changes softly from one motion to the next.</summary>
internal sealed class Actor(GameObject gameObject)
{
    /// <summary>Bodies stand in their pose before cameras and labels look for them.</summary>
    public const int Order = -100;

    private readonly CreatureRenderer? creature = gameObject.GetBelow<CreatureRenderer>();
    private Pose? blended;
    private Playback? before;
    private float fadeSeconds;
    private float fadedSeconds;

    // null: nothing was played yet
    public Playback? Now { get; private set; }

    public void Play(Playback next, float fade)
    {
        (before, fadeSeconds, fadedSeconds) = (Now, fade, 0);
        Now = next;
    }

    public void Advance(float seconds, Action<string>? reached)
    {
        fadedSeconds += seconds;
        if (fadedSeconds >= fadeSeconds) before = null;
        before?.Advance(seconds, null);
        Now?.Advance(seconds, reached);
    }

    public void Show()
    {
        if (Now is not { } now) return;
        now.Motion.Move?.Invoke(gameObject.Transform, now.Moment);

        // What nobody sees needs no pose, only its time.
        if (creature is not { Enabled: true } || now.Motion.Bend is not { } bend) return;

        if (before is { Motion.Bend: { } bendBefore } fading && fadedSeconds < fadeSeconds)
        {
            bendBefore(creature.Pose, fading.Moment);
            blended ??= new Pose(creature.Creature.Body);
            bend(blended, now.Moment);
            creature.Pose.Blend(blended, fadedSeconds / fadeSeconds);
        }
        else bend(creature.Pose, now.Moment);

        creature.Settle();
    }
}
