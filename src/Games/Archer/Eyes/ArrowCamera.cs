using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Mirrors;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>Takes the view from the bow for as long as an arrow is worth looking at, then gives it back.</summary>
public sealed class ArrowCamera : Component
{
    // Whoever let go wants to see the string spring back, and the arrow leave.
    private const float ReleaseSeconds = 0.2f;

    /// <summary>The arrow is seen from behind.</summary>
    public bool HasView { get; private set; }

    /// <summary>From now on it is, after the archer has seen it go.</summary>
    public event Action? ViewTaken;

    public required IFollowedArrow arrow { get; set; }

    /// <summary>null: it is the player's own</summary>
    public ArrowSync? arrowSync => arrow as ArrowSync;

    public bool isArrowSync => arrowSync is not null;

    /// <summary>Whose view it takes; null: nobody's</summary>
    public Marksman? Archer { get; init; } = Marksman.ins;

    /// <summary>null: in this scene the camera only stays with the arrow</summary>
    public ArrowCameraTemplate? arrowCameraTemplate { get; private set; }

    public Camera? Lens => Get<Camera>();

    public void SetArrowSync(ArrowSync other) => arrow = other;

    /// <summary>The arrow hands the turn on, and the view goes back to the bow.</summary>
    public void EndShow()
    {
        Leave();
        arrow.nextShoot();
    }

    /// <summary>There is nothing left to see. The bow has the view back before this picture is drawn.</summary>
    public void Leave()
    {
        GiveViewBack();
        GameObject.Destroy();
    }

    /// <summary>At once, if it has not yet: the arrow has met something.</summary>
    public void TakeView()
    {
        if (HasView) return;
        HasView = true;
        if (Lens is { } lens) lens.Enabled = true;
        Archer?.Eye.SetArrowFollowing(true);
        ViewTaken?.Invoke();
    }

    protected override void OnCreated()
    {
        if (Lens is { } lens)
        {
            lens.Enabled = false;
            if (Archer is { } archer) lens.Viewport = archer.Place.Viewport;
        }

        arrowCameraTemplate = Archer?.Place.Follow(this);
        if (arrowCameraTemplate is { LeavesWithArrow: true }) TakeView();
        else After(ReleaseSeconds, TakeView);
    }

    // After the arrow has moved: half a frame apart, it would tremble before the eye.
    protected override void OnAfterFrame() => arrowCameraTemplate?.Update();

    protected override void OnDestroyed()
    {
        GiveViewBack();
        arrowCameraTemplate?.Clear();
    }

    /// <summary>Before this camera is gone: in between, nobody would see anything.</summary>
    private void GiveViewBack()
    {
        if (!HasView) return;
        HasView = false;
        if (Lens is { } lens) lens.Enabled = false;
        Archer?.Eye.SetArrowFollowing(false);
    }
}
