using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A plain rectangle with round corners: cards, pills, frames and their shadows.</summary>
public sealed class Box : Graphic
{
    private float radius, lineWidth, softness, spread;
    private Color? colorBelow;

    /// <summary>Half its height or more makes a pill or a disc.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>0: filled</summary>
    public float LineWidth { get => lineWidth; set => Set(ref lineWidth, value); }

    /// <summary>Over how many units the edge fades; 0: sharp.</summary>
    public float Softness { get => softness; set => Set(ref softness, value); }

    /// <summary>How much larger than its rectangle it is drawn on each side.</summary>
    public float Spread { get => spread; set => Set(ref spread, value); }

    /// <summary>At the lower edge, with <see cref="Graphic.Color"/> at the upper; null: one colour.</summary>
    public Color? ColorBelow { get => colorBelow; set => Set(ref colorBelow, value); }

    protected override void Fill(CanvasMesh mesh)
    {
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var (rect, below) = (Rect.Rect.Inset(-spread), colorBelow ?? Color);
        if (lineWidth > 0) mesh.AddFrame(rect, radius, lineWidth, white.Uv, below, Color, PixelsPerUnit);
        else if (radius > 0 || softness > 0) mesh.AddRounded(rect, radius, white.Uv, below, Color, PixelsPerUnit, softness);
        else mesh.AddQuad(rect, white.Uv, (Tint)below, (Tint)Color);
    }
}
