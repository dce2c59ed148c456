using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A picture for canvases, however it is kept.</summary>
public abstract class Sprite
{
    /// <summary>Its own size in canvas units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>What must be seen where its edges are cut off, in shares of its size from the lower left corner.</summary>
    public virtual Rect Subject => new(0, 0, 1, 1);

    /// <summary>What keeps its size when the picture is stretched; 0: all of it stretches.</summary>
    public Edges Border { get; init; }

    /// <param name="size">in which it will be seen, in canvas units</param>
    /// <param name="isAlone">whether it needs a texture of its own, for shaders that go by its coordinates</param>
    internal abstract AtlasSlot Show(Atlas atlas, Vector2 size, float pixelsPerUnit, bool isAlone);

    /// <summary>Has it drawn beside the game, for whoever will show it in this size.</summary>
    internal virtual void Prepare(Atlas atlas, Vector2 pixels) { }

    public static implicit operator Sprite(Texture texture) => new BitmapSprite(texture);
}
