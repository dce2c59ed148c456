using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Typography;

namespace Fletchwise.Ui.Widgets.Fonts;

/// <summary>
/// Gives a font that is a picture the table of its characters, from the description that tools write beside such pictures.
/// </summary>
public sealed class CustomFontImportor : Component
{
    // null: there is nothing to do
    public BitmapFont? font { get; init; }
    public string? textAsset { get; init; }

    /// <exception cref="FormatException">a value that has to be a number is none</exception>
    /// <exception cref="ArgumentException">a line says something twice</exception>
    public static IReadOnlyList<FontCharacter> Read(string description)
    {
        var header = new Dictionary<string, string>();
        var letters = new List<Dictionary<string, string>>();
        var current = header;
        foreach (var word in description.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            // What follows about pairs of letters belongs to none of them.
            if (word is "kerning" or "kernings") current = [];
            else if (word == "char") letters.Add(current = []);
            else if (word.Split('=') is [var key, var value, ..]) current.Add(key, value);
        }

        var (width, height) = (Number(header, "scaleW"), Number(header, "scaleH"));
        return letters.ConvertAll(letter => ToCharacter(letter, width, height));
    }

    protected override void OnStarted()
    {
        if (font is null || textAsset is null) return;
        font.Characters = Read(textAsset);
        Log.Info("生成成功.");
    }

    private static FontCharacter ToCharacter(Dictionary<string, string> letter, int pictureWidth, int pictureHeight)
    {
        var (width, height) = (Number(letter, "width"), Number(letter, "height"));
        var (left, below) = (Number(letter, "xoffset"), -Number(letter, "yoffset") - height);

        // The description counts rows from the top of the picture, the font from its bottom.
        var (x, y) = (Number(letter, "x"), pictureHeight - Number(letter, "y") - height);
        var size = new Vector2(pictureWidth, pictureHeight);
        var (min, max) = (new Vector2(x, y) / size, new Vector2(x + width, y + height) / size);
        return new FontCharacter(
            Number(letter, "id"), min, new Vector2(max.X, min.Y), new Vector2(min.X, max.Y), max,
            left, left + width, below, below + height, Number(letter, "xadvance"), width, height);
    }

    private static int Number(Dictionary<string, string> table, string key)
        => table.TryGetValue(key, out var text) ? int.Parse(text, CultureInfo.InvariantCulture) : 0;
}
