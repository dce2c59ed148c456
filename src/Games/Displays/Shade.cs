using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>Dims the game behind a screen, and keeps shots from it. What is written right on it is light.</summary>
public sealed class Shade : Group
{
    private const float FadeSeconds = 0.25f;

    /// <summary>Fades where a screen was that goes, while the shade of the next one grows: in between it would be day.</summary>
    public static void Linger()
    {
        var shade = Sheets.Make("LastShade", new Shade(), Theme.Night, ViewOrder.Result);
        shade.Add(new CanvasGroup { TakesHits = false }).FadeTo(0, FadeSeconds).Unscaled().Then(() => shade.Destroy());
    }

    protected override Surround Within => Surround with { Theme = Theme.Night, Flow = null };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Image { Color = Theme.Scrim });
        RaiseChildren();
    }
}
