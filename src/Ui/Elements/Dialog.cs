/*
 * Raises a shade and, above it, a card that holds the children in a column. They hang in the card
 * and not in the dialog's own transform, because Inside points there, and the card takes its size
 * from its content. Each time the dialog is enabled, the shade fades in and the card grows.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// A card over everything else, which waits for it: a title, a sentence or two, one or two buttons of equal width.
/// </summary>
public sealed class Dialog : Group
{
    private const float GrowSeconds = 0.18f, FirstSize = 0.94f;
    private const float LeastWidth = 544;

    private readonly RectTransform card = new();
    private readonly Shade shade = new();

    public float Spacing { get; init; } = 12;

    protected override Transform Inside => card;

    protected override Surround Within => Surround with { Flow = Axis.Upright, IsOnCard = true, Side = Alignment.MiddleCenter };

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        GameObject.Add(new Bleed());
        // Raised before the card, so that the card, a later sibling, is drawn over it.
        shade.Raise(Transform, surround with { Flow = null });
        Add("Card", card,
            new Plate { Color = theme.Card, Radius = 28, Shadow = theme.HighShadow, IsHigh = true },
            new LayoutElement { PreferredWidth = Width ?? LeastWidth },
            Flows.Upright(Spacing, 36),
            new FitToContent { Width = FitMode.Preferred, Height = FitMode.Preferred });
        RaiseChildren();
    }

    protected override void OnEnabled()
    {
        shade.FadeIn();
        // Set on each enabling, since an earlier run leaves the scale at 1.
        card.LocalScale = new(FirstSize);
        card.ScaleTo(1, GrowSeconds).Eased(Ease.OutCubic).Unscaled();
    }
}
