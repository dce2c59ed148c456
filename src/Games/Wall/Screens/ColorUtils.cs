using System.Globalization;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>Reads colours as the tables write them.</summary>
public sealed class ColorUtils : Singleton<ColorUtils>
{
    private const int WithAlpha = 8;

    /// <param name="hex">"#FF8000", "0x11223344" or without a beginning</param>
    public Color HexToColor(string hex)
    {
        hex = hex.Replace("0x", "").Replace("#", "");
        return new Color(Pair(0), Pair(2), Pair(4), hex.Length == WithAlpha ? Pair(6) : 1);

        float Pair(int at) => int.Parse(hex.AsSpan(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
    }
}
