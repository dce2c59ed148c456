using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// A drawing in SVG, made into pixels at the size in which it is seen.
/// Parts in "currentColor" are white, so they take the colour of their image.
/// </summary>
public sealed class VectorSprite : Sprite
{
    private readonly SKPicture picture;
    private readonly SKRect bounds;

    public VectorSprite(string svg)
    {
        var drawing = new SKSvg();
        picture = drawing.FromSvg(svg.Replace("currentColor", "#FFFFFF", StringComparison.Ordinal))
            ?? throw new FormatException("The text is no SVG drawing.");
        bounds = picture.CullRect;
    }

    public override Vector2 Size => new(bounds.Width, bounds.Height);

    public static VectorSprite Load(string file) => new(File.ReadAllText(file));

    internal override AtlasSlot Show(Atlas atlas, Vector2 size, float pixelsPerUnit, bool isAlone)
    {
        var width = Math.Clamp((int)MathF.Round(size.X * pixelsPerUnit), 1, 4096);
        var height = Math.Clamp((int)MathF.Round(size.Y * pixelsPerUnit), 1, 4096);
        return atlas.Get(this, width, height, canvas =>
        {
            canvas.Scale(width / bounds.Width, height / bounds.Height);
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.DrawPicture(picture);
        }, isAlone);
    }
}
