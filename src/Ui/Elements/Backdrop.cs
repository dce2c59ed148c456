using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>What lies behind a whole screen: a drawing that covers it, or the plain colour of pages.</summary>
public sealed class Backdrop : Element
{
    /// <summary>Of a drawing, as "art/backdrop-home"; null: plain</summary>
    public string? Path { get; init; }

    /// <summary>There is nothing behind it that it could fade over.</summary>
    public bool IsFirst { get; init; }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Path is null
            ? new Image { Color = surround.Theme.Page }
            : new Image { Sprite = Stage.Resources.Sprite(Path), Covers = true });
        GameObject.Add(new Bleed());
        if (IsFirst) GameObject.Add(new CanvasGroup { KeepsAlpha = true });
    }
}
