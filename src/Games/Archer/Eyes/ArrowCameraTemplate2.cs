/*
 * Frees the camera from its parent and stands it at a fixed place in the world until the arrow
 * hits. Then Update hangs it on the arrow, once, and has the show end 2.2 seconds later.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>Stands beside the range, and comes to the arrow when it sticks.</summary>
public sealed class ArrowCameraTemplate2 : ArrowCameraTemplate
{
    private const float YawDegrees = -42;
    private const float ShowHitSeconds = 2.2f;

    private static readonly Vector3 sidePosition = new(8.33f, 2.45f, 6.4f), hitPosition = new(-0.3f, 0.2f, -1.3f);

    private bool isHit;

    public ArrowCameraTemplate2(ArrowCamera arrowCamera) : base(arrowCamera)
    {
        var eye = arrowCamera.Transform;
        eye.SetParent(null);
        (eye.Position, eye.Rotation) = (sidePosition, Rotation.Euler(0, YawDegrees));
    }

    public override void Update()
    {
        // Checked before anything else is read from the arrow. A lost arrow has no turn to hand
        // on, so this is Leave and not EndShow.
        if (arrow.IsDestroyed)
        {
            arrowCamera.Leave();
            return;
        }

        if (isHit || !arrow.isHit) return;
        isHit = true;
        var eye = arrowCamera.Transform;
        // The parent comes first, since hitPosition is measured from the arrow.
        eye.SetParent(arrow.Transform);
        eye.LocalPosition = hitPosition;
        eye.LookAt(arrow.Head.Position);
        arrowCamera.After(ShowHitSeconds, arrowCamera.EndShow);
    }
}
