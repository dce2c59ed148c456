/*
 * Shows a share as a bar in a groove, with a percentage beside it unless it is thin; Done moves
 * the bar and writes the number in one go.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>How far something has come, as a bar and a number, or as a thin bar alone.</summary>
public sealed class Progress : Element
{
    private readonly RectTransform bar = new() { AnchorMin = default, AnchorMax = new(0, 1), SizeDelta = default };
    private readonly Number number = new(Lettering.Strong) { Name = "Number", Format = "0%", Wraps = false, IsSteady = true };

    public bool IsThin { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Done
    {
        // The share is kept as the bar's right anchor, so the bar follows the groove's width by
        // itself.
        get => bar.AnchorMax.X;
        set
        {
            bar.AnchorMax = new(Math.Clamp(value, 0, 1), 1);
            // Takes the clamped share: 1.2 gives a full bar and "100%".
            number.Value = bar.AnchorMax.X;
        }
    }

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        var (units, radius) = IsThin ? (8, 4) : (24, 12);
        GameObject.Add(Flows.Across(18, align: Alignment.MiddleLeft));
        var groove = Add("Groove", new RectTransform(),
            new Plate { Color = surround.IsOnCard ? theme.Sunken : theme.Groove, Radius = radius, IsHitTarget = false },
            new LayoutElement { MinWidth = 120, PreferredWidth = 240, FlexibleWidth = 1, MinHeight = units });
        Hang(groove.Transform, "Bar", bar, new Plate { Color = theme.Green, Radius = radius, IsHitTarget = false });
        // A thin bar's number still gets its value but is not raised, so it isn't seen.
        if (!IsThin) number.Raise(Transform, surround with { Flow = Axis.Across, Side = Alignment.MiddleRight });
    }
}
