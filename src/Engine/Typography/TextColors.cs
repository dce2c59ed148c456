/*
 * Recognises a colour tag at one place of a text and reports its length and colour, so that a
 * caller can skip the tag and colour what follows.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Typography;

/// <summary>Reads the tags that colour a part of a text: <c>&lt;color=red&gt;</c> or <c>&lt;color=#BE2D3C&gt;</c> up to <c>&lt;/color&gt;</c>.</summary>
internal static class TextColors
{
    private const string Begin = "<color=", End = "</color>";

    /// <summary>
    /// The comparer ignores case and also accepts spans, which the alternate lookup in TagAt needs.
    /// </summary>
    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF", ["black"] = "#000000", ["grey"] = "#808080", ["gray"] = "#808080", ["silver"] = "#C0C0C0",
        ["red"] = "#FF0000", ["maroon"] = "#800000", ["orange"] = "#FFA500", ["yellow"] = "#FFFF00", ["brown"] = "#A52A2A",
        ["green"] = "#008000", ["lime"] = "#00FF00", ["olive"] = "#808000", ["teal"] = "#008080",
        ["blue"] = "#0000FF", ["navy"] = "#000080", ["cyan"] = "#00FFFF", ["aqua"] = "#00FFFF", ["lightblue"] = "#ADD8E6",
        ["purple"] = "#800080", ["magenta"] = "#FF00FF", ["fuchsia"] = "#FF00FF",
    };

    /// <summary>How long the tag is that begins here; 0: none does.</summary>
    public static int TagAt(string text, int index, out Color? color)
    {
        // Stays null for an end tag, which returns 8; a length above 0 with null therefore means
        // the colour ends.
        color = null;
        var rest = text.AsSpan(index);
        if (rest.StartsWith(End, StringComparison.OrdinalIgnoreCase)) return End.Length;
        // Without a closing bracket IndexOf gives -1, and the text counts as no tag.
        if (!rest.StartsWith(Begin, StringComparison.OrdinalIgnoreCase) || rest.IndexOf('>') is not (> 0 and var end)) return 0;

        var name = rest[Begin.Length..end].Trim("\"' ");
        // Hex values need their #; an unknown name returns 0, leaving the tag as ordinary text.
        if (Color.TryParse(name, out var hex) && name.StartsWith("#")) color = hex;
        else if (Names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var known)) color = known;
        else return 0;
        // For <color=red> the bracket is at 10, so the length is 11.
        return end + 1;
    }
}
