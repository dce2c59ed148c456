/*
 * Draws a bar over a groove and shortens it through its right anchor, without knowing about time
 * itself.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Game.Screens.Archery;

/// <summary>A line in the player's colour, which runs out with the time for a shot.</summary>
internal sealed class TurnBar : Element
{
    private readonly RectTransform rest = RectTransform.Filling();
    private readonly Plate bar = new() { Radius = 4, IsHitTarget = false };

    public Color Color { set => bar.Color = value; }

    /// <summary>
    /// The share of the full width: 0.25 leaves a quarter, and values beyond 0 to 1 are clamped.
    /// </summary>
    public float Left { set => rest.AnchorMax = new(Math.Clamp(value, 0, 1), 1); }

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(8, 8, -1);

    protected override void Compose(Surround surround)
    {
        // Added before the bar, so it lies beneath.
        GameObject.Add(new Plate { Color = surround.Theme.Groove, Radius = 4, IsHitTarget = false });
        Add("Rest", rest, bar);
    }
}
