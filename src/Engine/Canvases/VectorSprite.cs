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
    }

    public override Vector2 Size => new(bounds.Width, bounds.Height);

    public override Rect Subject { get; }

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
