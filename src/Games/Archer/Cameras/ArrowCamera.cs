using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Cameras;

/// <summary>Takes the view from the bow for as long as an arrow is worth looking at, then gives it back.</summary>
public sealed class ArrowCamera : Component
{
    public required IFollowedArrow arrow { get; init; }

    /// <summary>null: in this scene the camera only stays with the arrow</summary>
    public ArrowCameraTemplate? arrowCameraTemplate { get; private set; }

    public Camera? Lens => Get<Camera>();

    /// <summary>The arrow hands the turn on, and the view goes back to the bow.</summary>
    public void EndShow()
    {
        arrow.nextShoot();
        GameObject.Destroy();
    }

    protected override void OnCreated()
    {
        BowCamera.ins?.SetArrowFollowing(true);
        arrowCameraTemplate = ArmBow.ins?.Place.Follow(this);
    }

    // After the arrow has moved: half a frame apart, it would tremble before the eye.
    protected override void OnAfterFrame() => arrowCameraTemplate?.Update();

    protected override void OnDestroyed() => BowCamera.ins?.SetArrowFollowing(false);
}
