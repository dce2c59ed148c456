using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Leads where a thrown stone would fall: in the hunts, beside another archer, and always from a gun.</summary>
internal sealed class ThrownFlight : IFlight
{
    // However fast it was shot, its flight is to be seen.
    private const float ShortestSeconds = 0.5f;

    private readonly Arrow arrow;
    private readonly ThrownWay way;
    private float seconds;
    private float slowSeconds; // of the way to what was aimed at; 0: time runs as ever

    public ThrownFlight(Arrow arrow)
    {
        this.arrow = arrow;
        var (launch, look, speed) = (arrow.shootOutPosition, arrow.Transform.Euler, arrow.mySpeed);
        var gravity = arrow.Stage.Space.Gravity.Y;
        if (arrow.absoluteRay is { } target)
        {
            way = ThrownWay.Towards(launch, target.Point, look, ShakeFrom(look), speed, gravity, out var reaches);
            ReachesAim = reaches;
            if (reaches) arrow.Transform.LookAt(way.Target);
            else arrow.armBow.Archer.ReachTip?.ShowOutTip();
        }
        else
        {
            way = ThrownWay.Along(launch, look, speed, gravity);
        }

        if (!GlobalData.IsGun) SlowTime();
    }

    public bool ReachesAim { get; }

    public float SlowFactor { get; private set; } = 1;

    public bool SlowsTime => slowSeconds > 0;

    public RayHit? GoOn()
    {
        seconds += arrow.Clock.FrameSeconds * SlowFactor;
        // It has missed, and there is nothing to see on the way to the horizon.
        if (seconds > slowSeconds) LetTimeRun();
        var pose = arrow.Transform;
        var from = pose.Position;
        var to = way.At(seconds);
        pose.Position = to;
        pose.Euler = pose.Euler with { X = way.PitchDegreesAt(seconds) };
        if (arrow.Meets(from, to) is not { } hit) return null;
        pose.Position = hit.Point;
        LetTimeRun();
        return hit;
    }

    /// <summary>How far the release has turned the bow.</summary>
    private Vector2 ShakeFrom(Vector3 look)
    {
        var turned = arrow.finalAngleAfterOffset - look;
        return new Vector2(Rotation.Signed(turned.X), Rotation.Signed(turned.Y)) * arrow.armBow.shootOffsetAngleScale;
    }

    /// <summary>
    /// For the arrow and the animals alike: the eye can follow, and what is hit stays the same. Where two play, only for the
    /// arrow.
    /// </summary>
    private void SlowTime()
    {
        if (arrow.Aimed is not { } aimed) return;
        var needed = Vector3.Distance(arrow.shootOutPosition, aimed.Point) / arrow.mySpeed;
        if (needed >= ShortestSeconds) return;
        slowSeconds = needed;
        if (arrow.armBow.Place.IsShared) SlowFactor = needed / ShortestSeconds;
        else arrow.Clock.Hold(arrow, needed / ShortestSeconds);
    }

    private void LetTimeRun()
    {
        if (slowSeconds == 0) return;
        (slowSeconds, SlowFactor) = (0, 1);
        arrow.Clock.Release(arrow);
    }
}
