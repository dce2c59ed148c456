using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>A colour that covers a part of a bar.</summary>
internal sealed class Fill(Color color)
{
    private readonly RectTransform rect = new() { AnchorMin = default, AnchorMax = new(0, 1), SizeDelta = default };

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        get => rect.AnchorMax.X;
        set
        {
            if (value != rect.AnchorMax.X) rect.AnchorMax = new(value, 1);
        }
    }

    /// <summary>With what shows it.</summary>
    public (RectTransform Rect, Plate Plate) Parts
        => (rect, new Plate { Color = color, Radius = Bar.Height / 2, IsHitTarget = false });
}
