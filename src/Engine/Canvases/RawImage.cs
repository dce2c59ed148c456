using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A texture as it is, through a window that can be moved over it.</summary>
public sealed class RawImage : Graphic
{
    private Texture? texture;
    private Rect source = new(0, 0, 1, 1);

    /// <summary>null: plain colour</summary>
    public Texture? Texture { get => texture; set => Set(ref texture, value); }

    /// <summary>In shares of the texture; beyond its edges a repeating texture goes on.</summary>
    public Rect Source { get => source; set => Set(ref source, value); }

    protected override void Fill(CanvasMesh mesh)
    {
        mesh.Texture = texture;
        mesh.AddQuad(Rect.Rect, source, (Tint)Color, (Tint)Color);
    }
}
