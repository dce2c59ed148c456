using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Widgets.Frames;

/// <summary>Draws a scale over the image on its object: upright lines side by side.</summary>
public sealed class VernierCaliper() : ShadedImage("Kd/UI/VernierCaliper")
{
    public float lineWidth { get; set; } = 5;

    /// <summary>Between two lines.</summary>
    public float lineSpace { get; set; } = 10;

    public float lineHeight { get; set; } = 50;

    public Color lineColor { get; set; } = Color.Black;

    protected override void Tell(Material material)
    {
        material.Set("_rectWidth", Rect.Width);
        material.Set("_rectHeight", Rect.Height);
        material.Set("_LineWidth", lineWidth);
        material.Set("_LineSpace", lineSpace);
        material.Set("_LineHeight", lineHeight);
        material.Set("_LineColor", lineColor);
    }
}
