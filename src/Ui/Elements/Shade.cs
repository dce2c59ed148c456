using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Elements;

/// <summary>Dims what lies behind a screen, and keeps shots from it. What is written right on it is light.</summary>
public sealed class Shade : Group
{
    private const float FadeSeconds = 0.15f;

    // A screen rises as it comes: above it no light strip may be left.
    private const float Beyond = 24;

    private readonly Image cloth = new() { Color = Theme.Scrim };

    protected override Surround Within => Surround with { Theme = Theme.Night, Flow = null };

    /// <summary>Fades where a screen was that goes, while the shade of the next one grows: in between it would be day.</summary>
    /// <param name="share">how dark that screen was; 1: as dark as any</param>
    public static void Linger(int sortOrder, float share = 1)
    {
        var shade = Sheets.Make("LastShade", new Shade(), Theme.Night, sortOrder);
        shade.Add(new CanvasGroup { TakesHits = false, Alpha = share })
            .FadeTo(0, FadeSeconds).Unscaled().Then(() => shade.Destroy());
    }

    public void FadeIn()
    {
        cloth.Color = Theme.Scrim.WithAlpha(0);
        cloth.FadeTo(Theme.Scrim.A, FadeSeconds).Unscaled();
    }

    protected override void Compose(Surround surround)
    {
        Add("Cloth", RectTransform.Filling(new Edges(0, -Beyond)), cloth);
        RaiseChildren();
    }
}
