using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A texture, or a part of one.</summary>
public sealed class BitmapSprite(Texture texture) : Sprite
{
    public Texture Texture { get; } = texture;

    /// <summary>The part that it shows, in pixels from the lower left corner.</summary>
    public Rect Source { get; init; } = new(0, 0, texture.Width, texture.Height);

    public float PixelsPerUnit { get; init; } = 1;

    public override Vector2 Size => Source.Size / PixelsPerUnit;

    internal override AtlasSlot Show(Atlas atlas, Vector2 size, float pixelsPerUnit, bool isAlone)
    {
        var (width, height) = (Texture.Width, Texture.Height);
        var uv = new Rect(Source.X / width, Source.Y / height, Source.Width / width, Source.Height / height);
        return new AtlasSlot(Texture, uv);
    }
}
