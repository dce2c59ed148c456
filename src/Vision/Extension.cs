using System.Numerics;
using Lu;
using Vector = Lu.Geometry2D.Float.Vector;

namespace LuInfraredLocate.Vek;

/// <summary>Colours as an infrared camera counts them, and places in pictures that are shown on a screen.</summary>
public static class Extension
{
    private static readonly Dictionary<Color, string> ColorNames = new()
    {
        [Color.Red] = "red",
        [Color.Green] = "green",
        [Color.Blue] = "blue",
        [Color.Black] = "black",
        [Color.White] = "white",
        [new(1, 0.92156863f, 0.015686275f, 1)] = "yellow",
        [new(0, 1, 1, 1)] = "cyan",
        [new(1, 0, 1, 1)] = "magenta",
    };

    /// <summary>Red counts most: a camera without a filter shows near infrared there.</summary>
    public static float Brightness(this Color c) => 0.59f * c.r + 0.30f * c.g + 0.11f * c.b;

    /// <param name="colorBits">how many steps there are from dark to bright</param>
    public static int Brightness(this Color c, int colorBits)
    {
        var highest = colorBits - 1;
        return (int)(0.59f * (int)(c.r * highest) + 0.30f * (int)(c.g * highest) + 0.11f * (int)(c.b * highest));
    }

    public static float Lightness(this Color c) => MathF.Max(c.r, MathF.Max(c.g, c.b));

    public static float LengthSquare(this Color c) => (c.r * c.r + c.g * c.g + c.b * c.b) / 3;

    public static string GetColorName(this Color? c)
        => c is not { } color ? "no colour" : ColorNames.GetValueOrDefault(color) ?? color.ToString();

    /// <summary>The way that leads there, counter-clockwise from the right: 0 up to 360. No way has none.</summary>
    public static float DegreeToXAxis(this Vector2 v) => v == Vector2.Zero ? float.NaN : VekMath.DegreeToXAxis(v.LuVector());

    /// <summary>
    /// From a pixel to its place in a rectangle that the whole picture fills, counted from the rectangle's middle.
    /// </summary>
    public static Vector2 pixelToLocalPosition_AnchorCenter(this Vector2 pixel, Vector2 size, Vector2 dstRect)
        => (pixel / size - new Vector2(0.5f)) * dstRect;

    /// <summary>And back.</summary>
    public static Vector2 localPositionToPixel_AnchorCenter(this Vector2 localPosition, Vector2 size, Vector2 dstRect)
        => size * (localPosition / dstRect + new Vector2(0.5f));

    /// <summary>The same, counted from the rectangle's lower left corner.</summary>
    public static Vector2 pixelToLocalPosition_AnchorLeftBottom(this Vector2 pixel, Vector2 size, Vector2 dstRect)
        => pixel / size * dstRect;

    public static Vector LuVector(this Vector2 v) => new(v.X, v.Y);

    public static Vector2 EngineVector(this Vector v) => new(v.x, v.y);
}
