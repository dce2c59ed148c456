/*
 * Lays a full groove, a gold arc and a white dot round one common centre. The owner shortens the
 * arc by setting LeftShare, which goes straight to the arc kept in a field, so nothing is composed
 * anew while the time runs out.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Centring;

/// <summary>A ring that runs out, round the place to aim at.</summary>
internal sealed class CountdownRing : Element
{
    private const float Diameter = 260;
    private const float LineWidth = 12;

    private readonly Arc left = new() { Width = LineWidth, Color = Theme.Gold, IsHitTarget = false };

    /// <summary>From 1 to 0.</summary>
    public float LeftShare { set => left.Share = value; }

    protected override void Compose(Surround surround)
    {
        Add("Groove", RectTransform.Standing(Alignment.MiddleCenter, Diameter, Diameter),
            new Arc { Width = LineWidth, Color = Theme.Glass, IsHitTarget = false });
        Add("Left", RectTransform.Standing(Alignment.MiddleCenter, Diameter, Diameter), left);
        // With half its side as corner radius, the 12 by 12 box becomes a disc of radius 6.
        Add("Middle", RectTransform.Standing(Alignment.MiddleCenter, LineWidth, LineWidth),
            new Box { Radius = LineWidth / 2, Color = Color.White, IsHitTarget = false });
    }
}
