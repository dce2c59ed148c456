using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Leads to where the archer aimed. An arrow that is too slow for that falls on from where its time is over.</summary>
internal sealed class ArcFlight : IFlight
{
    private const float ArrowMeters = 1.7f;
    private const float AimlessMeters = 100;

    // However fast it was shot, its flight is to be seen.
    private const float ShortestSeconds = 0.9f;

    private readonly Arrow arrow;
    private readonly ArcWay way;
    private float seconds;

    public ArcFlight(Arrow arrow)
    {
        this.arrow = arrow;
        var (bow, pose) = (arrow.armBow, arrow.Transform);
        var aim = arrow.Aimed?.Point ?? pose.Position + pose.Forward * AimlessMeters;
        way = ArcWay.Between(arrow.shootOutPosition, aim, arrow.mySpeed);
        SlowFactor = way.FallsShort ? bow.notSlowFactor : MathF.Min(bow.slowFactor, way.Seconds / ShortestSeconds);
        if (way.FallsShort) bow.Archer.ReachTip?.ShowOutTip();
        pose.Position = arrow.shootOutPosition;
    }

    public bool ReachesAim => !way.FallsShort;

    public float SlowFactor { get; }

    public bool SlowsTime => false;

    public RayHit? GoOn()
    {
        var pose = arrow.Transform;
        var frameSeconds = arrow.Clock.FrameSeconds * SlowFactor;
        seconds += frameSeconds;
        var share = Math.Clamp(arrow.armBow.customCurveArrow.At(Math.Clamp(seconds / way.Seconds, 0, 1)), 0, 1);
        var from = pose.Position;
        var to = share >= 1 && way.FallsShort ? from + pose.Forward * (2 * arrow.mySpeed * frameSeconds) : way.At(share);
        pose.Position = to;
        if ((to - from).Unit() is var ahead && ahead != Vector3.Zero) pose.Rotation = Rotation.Look(ahead);

        var half = pose.Forward * (ArrowMeters / 2);
        var met = arrow.Meets(from + half, to + half) ?? Reached(to + half);
        if (met is { } hit) pose.Position = hit.Point - half;
        return met;
    }

    /// <summary>What was aimed at. An arc comes from above, and passes over an edge that the aim just met.</summary>
    private RayHit? Reached(Vector3 head)
        => ReachesAim && arrow.Aimed is { } aimed && Vector3.Dot(aimed.Point - head, arrow.Transform.Forward) < 0 ? aimed : null;
}
