/*
 * Stacks rows on a rounded card: Compose lays the plate and the upright flow before it raises the
 * children, and OnAdded then sees to a row's least height and its hairline.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A card of rows with hairlines between them: settings, a ranking.</summary>
public sealed class Lines : Group
{
    private const float RowUnits = 72, RuleUnits = 2;

    public Edges Padding { get; init; } = new(32, 8);

    protected override Surround Within => Surround with { Flow = Axis.Upright, IsOnCard = true };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = surround.Theme.Card, Radius = 28, Shadow = surround.Theme.Shadow });
        GameObject.Add(Flows.Upright(0, Padding));
        RaiseChildren();
    }

    protected override void OnAdded(GameObject row)
    {
        var size = row.Need<LayoutElement>();
        // A negative height means that the row asked for none; one that did keeps its own.
        if (size.MinHeight < 0) size.MinHeight = RowUnits;
        // The first row has nothing above it: three rows get two rules.
        if (Transform.Children.Count == 1) return;

        var strip = new RectTransform
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, RuleUnits),
        };
        // It hangs at the row's upper edge, outside the layout, and so takes no room.
        Hang(row.Transform, "Rule", strip, new Image { Color = Surround.Theme.Sunken, IsHitTarget = false },
            new LayoutElement { IsIgnored = true });
    }
}
