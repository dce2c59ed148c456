/*
 * Turns hex text into a colour and passes colours through Vector4 for blending. TryParse reads the
 * digits as one number and cuts it up by shifts; the conversion from string relies on it and
 * throws where it returns false.
 */
using System.Globalization;
using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A colour as shown on screen (sRGB), each channel from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    /// <summary>
    /// All four channels are zero: default bypasses the parameter's alpha of 1.
    /// </summary>
    public static Color Clear => default;

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA"; the number sign may be missing.</summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = default;
        if (hex.StartsWith("#")) hex = hex[1..];
        if (!uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        switch (hex.Length)
        {
            // One digit spans 0 to 15, so F80 gives 1, 8/15 and 0.
            case 3: color = new((bits >> 8) / 15f, (bits >> 4 & 15) / 15f, (bits & 15) / 15f); return true;
            // Moves RGB up a byte and appends alpha 255, the layout FromBytes splits.
            case 6: color = FromBytes(bits << 8 | 255); return true;
            case 8: color = FromBytes(bits); return true;
            default: return false;
        }
    }

    public static implicit operator Color(string hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour. Write it like #FFD51F.");

    /// <summary>
    /// Blends alpha too; t outside 0 to 1 gives an end colour.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) =>
        FromVector(Vector4.Lerp(a.ToVector(), b.ToVector(), Math.Clamp(t, 0, 1)));

    public static Color FromVector(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
    public Vector4 ToVector() => new(R, G, B, A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    private static Color FromBytes(uint rgba) =>
        new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);
}
