/*
 * Keeps the camera at an offset from the arrow, in the arrow's own directions, and sets its place
 * anew each frame. For a shot that follows the target, the offset blends from the bow's first
 * value to its end value as the camera nears the target; otherwise FollowMiss keeps it farther
 * off. On the hit the camera stops following, glides a little forward and ends the show. Only its
 * position is set here, not its turn.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>On the range: rides close behind the arrow, falls back, and stays for a moment where it hits.</summary>
public sealed class ArrowCameraTemplate_targetLock : ArrowCameraTemplate
{
    private const float ShowHitSeconds = 1.5f;
    private const float LookCloserMeters = 0.45f;
    private const float TargetCentreHeight = 1.3f;

    // An arrow that was aimed past the target is looked at from farther away.
    private const float LeastDistanceOfMiss = 4;
    private const float maxVerticalOffset = -2;

    private readonly ArmBow bow;
    private readonly Transform target;
    private readonly bool isFollowTarget;
    private readonly Vector3 offsetFromArrow;
    private readonly Vector3 targetCenterPos;
    private readonly float totalDist;
    private bool cameraStopped;

    public ArrowCameraTemplate_targetLock(ArrowCamera arrowCamera, ArmBow bow, Transform target, bool followTarget)
        : base(arrowCamera)
    {
        (this.bow, this.target) = (bow, target);
        isFollowTarget = followTarget;
        offsetFromArrow = bow.offsetFromArrow;
        targetCenterPos = target.Position with { Y = TargetCentreHeight };
        // Must come before totalDist, which is measured from where this puts the camera.
        Place(offsetFromArrow);
        totalDist = GetXZDistance(arrowCamera.Transform.Position, targetCenterPos);
        arrowCamera.Log.Info($"当前弓箭速度:{arrow.mySpeed}");
    }

    /// <summary>The show is over, or will be in a moment: nobody else has to end it.</summary>
    public bool IsDeleting { get; private set; }

    public static float GetXZDistance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    public override void Update()
    {
        if (cameraStopped || target.IsDestroyed || arrow.IsDestroyed) return;
        if (isFollowTarget) FollowToTarget();
        else FollowMiss();
        // Checked after the move, so the camera is in place for the hit as well. From then on
        // cameraStopped keeps Update from overwriting the glide and from scheduling EndShow twice.
        if (!arrow.isHit) return;

        IsDeleting = cameraStopped = true;
        var eye = arrowCamera.Transform;
        eye.MoveTo(eye.Position + eye.Forward * LookCloserMeters, ShowHitSeconds).Eased(Ease.OutCubic);
        arrowCamera.After(ShowHitSeconds, arrowCamera.EndShow);
    }

    private void FollowToTarget()
    {
        // Without a way to cover, the share would divide by zero; the camera then stays where it
        // is.
        if (totalDist <= 0) return;
        // With 20 m at the start and 5 m left it is 1 - 5 / 20 = 0.75; heights don't count. It is
        // clamped because it falls below 0 when the camera is farther away than at the start.
        var share = 1 - GetXZDistance(arrowCamera.Transform.Position, targetCenterPos) / totalDist;
        var near = bow.customCurveCamera.At(Math.Clamp(share, 0, 1));
        Place(Vectors.Lerp(offsetFromArrow, bow.offsetFromArrowEnd, near));
    }

    private void Place(Vector3 offset)
        => arrowCamera.Transform.Position = arrow.Transform.Position + arrow.Transform.ToWorldDirection(offset);

    private void FollowMiss()
    {
        var from = arrow.Transform.Position;
        var place = from + arrow.Transform.ToWorldDirection(offsetFromArrow);
        // Level with the target plus the offset, but at most 2 below the arrow: with a target at
        // 0, an offset of 0.5 and an arrow at 6, the height is max(0.5, 4) = 4.
        var height = MathF.Max(target.Position.Y + offsetFromArrow.Y, from.Y + maxVerticalOffset);
        // Pushes the camera out to 4 m on the ground plane, in the direction it already had; its
        // height is set afterwards.
        if (GetXZDistance(place, from) < LeastDistanceOfMiss)
            place = from + ((place - from) with { Y = 0 }).Unit() * LeastDistanceOfMiss;
        arrowCamera.Transform.Position = place with { Y = height };
    }
}
