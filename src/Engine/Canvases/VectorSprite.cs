using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// A drawing in SVG, made into pixels at the size in which it is seen.
/// Parts in "currentColor" are white, so they take the colour of their image.
/// "data-subject", written as a "viewBox" is, says what must be seen of it.
/// </summary>
public sealed partial class VectorSprite : Sprite
{
    private readonly SKPicture picture;
    private readonly SKRect bounds;

    public VectorSprite(string svg)
    {
        var drawing = new SKSvg();
        picture = drawing.FromSvg(svg.Replace("currentColor", "#FFFFFF", StringComparison.Ordinal))
            ?? throw new FormatException("The text is no SVG drawing.");
        bounds = picture.CullRect;
        Subject = SubjectOf(svg) ?? base.Subject;
        Moving = MovingDrawing.In(svg);
    }

    public override Vector2 Size => new(bounds.Width, bounds.Height);

    public override Rect Subject { get; }

    /// <summary>null: nothing in it moves</summary>
    public MovingDrawing? Moving { get; }

    public static VectorSprite Load(string file) => new(File.ReadAllText(file));

    internal override AtlasSlot Show(Atlas atlas, Vector2 size, float pixelsPerUnit, bool isAlone)
    {
        var (width, height) = PixelsOf(size * pixelsPerUnit);
        return atlas.Get(this, width, height, canvas => Draw(canvas, width, height), isAlone);
    }

    internal override void Prepare(Atlas atlas, Vector2 pixels)
    {
        var (width, height) = PixelsOf(pixels);
        atlas.Prepare(this, width, height, canvas => Draw(canvas, width, height));
    }

    private static (int Width, int Height) PixelsOf(Vector2 size)
        => (Math.Clamp((int)MathF.Round(size.X), 1, 4096), Math.Clamp((int)MathF.Round(size.Y), 1, 4096));

    private void Draw(SKCanvas canvas, int width, int height)
    {
        canvas.Scale(width / bounds.Width, height / bounds.Height);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPicture(picture);
    }

    /// <summary>The whole units that anything is drawn on, from the upper left corner.</summary>
    /// <param name="rim">how much of nothing is left around it</param>
    internal Rect FindDrawn(int rim)
    {
        using var bitmap = new SKBitmap(new SKImageInfo((int)bounds.Width, (int)bounds.Height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap)) canvas.DrawPicture(picture, -bounds.Left, -bounds.Top);
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.RowBytes, bitmap.Width);
            if (row.IndexOfAnyExcept((byte)0) is var first && first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }

        return Rect.Between(new Vector2(left - rim, top - rim), new Vector2(right + rim, bottom + rim));
    }

    [GeneratedRegex("^<svg[^>]* data-subject=\"([^\"]*)\"")]
    private static partial Regex Marked();

    private Rect? SubjectOf(string svg)
    {
        if (Marked().Match(svg) is not { Success: true } mark) return null;
        var numbers = mark.Groups[1].Value.Split(' ');
        var (left, top, width, height) = (Number(0), Number(1), Number(2), Number(3));
        return new Rect((left - bounds.Left) / bounds.Width, (bounds.Bottom - top - height) / bounds.Height,
            width / bounds.Width, height / bounds.Height);

        float Number(int index) => float.Parse(numbers[index], CultureInfo.InvariantCulture);
    }
}
