/*
 * Eases the camera towards an offset behind the flying arrow, and towards a closer one once the
 * arrow has hit, while it keeps looking at the arrow's head. When the closer offset is reached,
 * Update stops moving the camera and has the show end 2.2 seconds later.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>Flies behind the arrow, then comes close to where it sticks.</summary>
public sealed class ArrowCameraTemplate1 : ArrowCameraTemplate
{
    private const float FlyingPerSecond = 6, LandedPerSecond = 8;
    private const float Arrived = 0.001f;
    private const float ShowHitSeconds = 2.2f;

    /// <summary>
    /// Read once, when the camera is set up: a speed of 0 stays 1 behind, and 20 or more stays 7
    /// behind.
    /// </summary>
    private readonly Vector3 cameraToRunPosition = new(0.4f, 0.3f, -1 - Math.Clamp(Arrow.speed / 20 * 6, 0, 6));
    private readonly Vector3 cameraFinalPosition = new(-0.3f, 0.2f, -1.3f);
    private bool cameraMoveFinish;

    public ArrowCameraTemplate1(ArrowCamera arrowCamera) : base(arrowCamera) => arrow.activeEffectCyclone(true);

    public override void Update()
    {
        if (cameraMoveFinish || arrow.IsDestroyed) return;
        var eye = arrowCamera.Transform;
        var (goal, perSecond) = arrow.isHit ? (cameraFinalPosition, LandedPerSecond) : (cameraToRunPosition, FlyingPerSecond);
        eye.LocalPosition = Vectors.Lerp(eye.LocalPosition, goal, arrowCamera.Clock.FrameSeconds * perSecond);
        eye.LookAt(arrow.Head.Position);
        // Each step covers only a share of what is left, so arrival needs a tolerance. The flag
        // then keeps EndShow from being scheduled again.
        if (Vector3.Distance(eye.LocalPosition, cameraFinalPosition) >= Arrived) return;
        cameraMoveFinish = true;
        arrowCamera.After(ShowHitSeconds, arrowCamera.EndShow);
    }
}
