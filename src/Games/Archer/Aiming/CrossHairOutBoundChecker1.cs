/*
 * Finds the edge from the crosshair's position if one is set, otherwise by asking
 * FetchOutBoundIndex; the base class turns the result into a tip.
 */
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>For games whose crosshair moves freely over the screen.</summary>
public sealed class CrossHairOutBoundChecker1 : OutBoundTip
{
    private const float EdgePixels = 3;

    /// <summary>null: <see cref="FetchOutBoundIndex"/> knows</summary>
    public RectTransform? crossHair;

    public Func<int>? FetchOutBoundIndex;

    protected override void OnCreated() => outTip.IsSwitchedOn = false;

    protected override int FindOutBound()
    {
        if (crossHair is null) return FetchOutBoundIndex?.Invoke() ?? AimEdge.None;
        if (!crossHair.GameObject.IsActive) return AimEdge.None;

        var (x, y) = (crossHair.Position.X, crossHair.Position.Y);
        // Sides are tested before top and bottom, so a corner counts as Left or Right. On a screen
        // 1920 wide, x = 1918 exceeds 1917: Right.
        return x < EdgePixels ? AimEdge.Left
            : x > Stage.Screen.Width - EdgePixels ? AimEdge.Right
            : y > Stage.Screen.Height - EdgePixels ? AimEdge.Top
            : y < EdgePixels ? AimEdge.Bottom
            : AimEdge.None;
    }
}
