using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Typography;

/// <summary>
/// A mark within a text that is not shown: <c>&lt;color=red&gt;</c> or <c>&lt;color=#BE2D3C&gt;</c> colours
/// up to <c>&lt;/color&gt;</c>,
/// <c>&lt;a href=terms&gt;</c> makes a link up to <c>&lt;/a&gt;</c>.
/// </summary>
/// <param name="Color">null: it begins no colour</param>
/// <param name="Link">null: it begins no link</param>
internal readonly record struct TextTag(
    int Length, Color? Color = null, string? Link = null, bool EndsColor = false, bool EndsLink = false)
{
    // Else a text of nothing but '<' would be read to its end for each of them.
    private const int MostLetters = 256;

    private const string ColorBegin = "<color=", ColorEnd = "</color>", LinkBegin = "<a href=", LinkEnd = "</a>";

    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF", ["black"] = "#000000", ["grey"] = "#808080", ["gray"] = "#808080", ["silver"] = "#C0C0C0",
        ["red"] = "#FF0000", ["maroon"] = "#800000", ["orange"] = "#FFA500", ["yellow"] = "#FFFF00", ["brown"] = "#A52A2A",
        ["green"] = "#008000", ["lime"] = "#00FF00", ["olive"] = "#808000", ["teal"] = "#008080",
        ["blue"] = "#0000FF", ["navy"] = "#000080", ["cyan"] = "#00FFFF", ["aqua"] = "#00FFFF", ["lightblue"] = "#ADD8E6",
        ["purple"] = "#800080", ["magenta"] = "#FF00FF", ["fuchsia"] = "#FF00FF",
    };

    /// <summary>The tag that begins at a place of a text; with length 0: none does.</summary>
    public static TextTag At(string text, int index)
    {
        var rest = text.AsSpan(index, Math.Min(text.Length - index, MostLetters));
        if (Begins(rest, ColorEnd)) return new TextTag(ColorEnd.Length, EndsColor: true);
        if (Begins(rest, LinkEnd)) return new TextTag(LinkEnd.Length, EndsLink: true);
        if (rest.IndexOf('>') is not (> 0 and var end)) return default;

        if (Begins(rest, LinkBegin)) return new TextTag(end + 1, Link: Value(rest, LinkBegin, end).ToString());
        return Begins(rest, ColorBegin) && ColorOf(Value(rest, ColorBegin, end)) is { } color
            ? new TextTag(end + 1, color)
            : default;
    }

    private static bool Begins(ReadOnlySpan<char> text, string tag) => text.StartsWith(tag, StringComparison.OrdinalIgnoreCase);

    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> text, string begin, int end)
        => text[begin.Length..end].Trim("\"' ");

    private static Color? ColorOf(ReadOnlySpan<char> name)
    {
        if (name.StartsWith("#") && Rendering.Color.TryParse(name, out var hex)) return hex;
        return Names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var known) ? known : default(Color?);
    }
}
