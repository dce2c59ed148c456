/*
 * Makes a bitmap font of the ten digits in memory. Make paints them side by side into one texture,
 * then writes a description with the same measures, which CustomFontImportor.Read turns into the
 * characters of the font.
 */
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Typography;
using Fletchwise.Ui.Widgets.Fonts;

namespace Fletchwise.Game.Gallery;

/// <summary>Digits of large pixels, as a picture with its description.</summary>
internal static class PixelFont
{
    private const int Columns = 3, Rows = 5, Pixel = 8;
    /// <summary>
    /// One empty column parts the digits, so each takes 4 * 8 = 32 pixels.
    /// </summary>
    private const int Advance = (Columns + 1) * Pixel;

    // Row by row from the top, three bits each.
    private static readonly int[] digits =
    [
        0b111_101_101_101_111, 0b010_110_010_010_111, 0b111_001_111_100_111, 0b111_001_111_001_111, 0b101_101_111_001_001,
        0b111_100_111_001_111, 0b111_100_111_101_111, 0b111_001_010_010_010, 0b111_101_111_101_111, 0b111_101_111_001_111,
    ];

    public static BitmapFont Make()
    {
        var picture = new Texture(Advance * digits.Length, Rows * Pixel) { IsSmooth = false };
        // x / 32 picks the digit and x % 32 / 8 the column, where column 3 stays empty. Picture
        // row 0 reads the last three bits, the foot of the digit: at x 40, y 0 it is digit 1,
        // column 1, bit 1, which is set.
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (x % Advance / Pixel is var column and < Columns
                    && (digits[x / Advance] >> (y / Pixel * Columns + Columns - 1 - column) & 1) == 1)
                    picture[x, y] = Color.White;

        var rest = $"y=0 width={Columns * Pixel} height={Rows * Pixel} xoffset=0 yoffset=0 xadvance={Advance}";
        // The id is the character code: digit 3 gets id 51 and x 96.
        var letters = digits.Select((_, digit) => $"char id={'0' + digit} x={digit * Advance} {rest}");
        var description = $"common scaleW={picture.Width} scaleH={picture.Height}\n{string.Join('\n', letters)}";
        return new BitmapFont(picture) { Characters = CustomFontImportor.Read(description) };
    }
}
