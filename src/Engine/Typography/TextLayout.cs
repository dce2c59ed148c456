using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Typography;

/// <summary>A text set in lines. It has one letter for each character, also for blanks, line breaks and tags.</summary>
public sealed class TextLayout(FontBook fonts)
{
    // A width that was measured must hold the very text that it was measured for.
    private const float Tolerance = 0.02f;

    private readonly List<Letter> letters = [];
    private readonly List<TextLine> lines = [];
    private readonly Stack<Color> colors = new();
    private readonly List<string> links = [];

    public TextStyle Style { get; private set; }

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>The width of the longest line, and the height of all.</summary>
    public Vector2 Size { get; private set; }

    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <param name="width">in which the lines have to fit; infinite: only line breaks end them</param>
    public void Set(string text, in TextStyle style, float width = float.PositiveInfinity)
    {
        Style = style;
        letters.Clear();
        lines.Clear();
        colors.Clear();
        links.Clear();

        var script = fonts.ScriptOf(text);
        var equalDigit = style is { HasEqualDigits: true, Font: null } ? WidestDigit(script) : 0;
        var (lineStart, breakAt, widthAtBreak, x, inked) = (0, 0, 0f, 0f, 0f);
        var (previous, link) = (0, 0);
        for (var i = 0; i < text.Length;)
        {
            if (style.HasTags && text[i] == '<' && TextTag.At(text, i) is { Length: > 0 } tag)
            {
                link = Begin(tag, link);
                for (var left = tag.Length; left > 0; left--, i++) letters.Add(new Letter(null, 0, x, 0));
                continue;
            }

            if (text[i] == '\n')
            {
                letters.Add(new Letter(null, 0, x, 0));
                EndLine(++i, inked);
                continue;
            }

            if (i > lineStart && LineBreaks.IsAllowedBetween(text[i - 1], text[i])) (breakAt, widthAtBreak) = (i, inked);

            var units = Rune.TryGetRuneAt(text, i, out var rune) ? rune.Utf16SequenceLength : 1;
            var codepoint = units == 0 || rune.Value == 0 ? 0xFFFD : rune.Value;
            var (face, glyph, advance, kerning, inset) = Measure(codepoint, previous, script, IsBesideCjk(text, i), equalDigit);
            x += kerning;

            var isBlank = char.IsWhiteSpace(text[i]);
            if (!isBlank && x + advance > width + Tolerance && i > lineStart)
            {
                // A word that is longer than the line is cut where it must be.
                if (breakAt <= lineStart) (breakAt, widthAtBreak) = (i, inked);
                var moved = breakAt < i ? letters[breakAt].X : x;
                EndLine(breakAt, widthAtBreak, moved);
            }

            var color = colors.TryPeek(out var current) ? current : default(Color?);
            letters.Add(new Letter(isBlank ? null : face, glyph, x + inset, advance, color, link));
            x += advance;
            if (units == 2) letters.Add(new Letter(null, 0, x, 0));
            if (!isBlank) inked = x - style.LetterSpacing * style.Size;
            previous = codepoint;
            i += units;
        }

        lines.Add(new TextLine(lineStart, text.Length, inked));
        if (!TurnAfter(LineBreaks.IsPause, text, width)) TurnAfter(LineBreaks.IsPhraseEnd, text, width);
        var longest = 0f;
        foreach (var line in lines) longest = MathF.Max(longest, line.Width);
        Size = new Vector2(longest, lines.Count * style.LineSpacing * style.Size);

        // What stands behind the end begins the next line, so much further left.
        void EndLine(int end, float lineWidth, float? moved = null)
        {
            lines.Add(new TextLine(lineStart, end, lineWidth));
            lineStart = breakAt = end;
            previous = 0;
            if (moved is not { } left)
            {
                (x, inked) = (0, 0);
                return;
            }

            for (var k = end; k < letters.Count; k++) letters[k] = letters[k] with { X = letters[k].X - left };
            x -= left;
            inked = letters.Count > end ? inked - left : 0;
        }
    }

    /// <summary>How many characters stand in lines that fit a height.</summary>
    public int CountWithin(float height)
    {
        var fitting = Math.Min(lines.Count, (int)((height + Tolerance) / (Style.LineSpacing * Style.Size)));
        return fitting == 0 ? 0 : lines[fitting - 1].End;
    }

    /// <summary>The target of the link that a character belongs to; null: it belongs to none.</summary>
    public string? LinkAt(int index) => index < letters.Count && letters[index].Link is > 0 and var link ? links[link - 1] : null;

    /// <summary>A last line without spaces begins at such a place, if all since then fits into it: else within a word.</summary>
    /// <returns>whether it does</returns>
    private bool TurnAfter(Func<char, char, bool> isEnd, string text, float width)
    {
        if (lines is not [.., var upper, var last] || text[last.Start - 1] == '\n') return true;
        var turn = last.Start;
        while (turn > upper.Start && !isEnd(text[turn - 1], text[turn])) turn--;
        if (turn == upper.Start || turn == last.Start) return turn == last.Start;

        var (left, mark, end) = (letters[turn].X, letters[turn - 1], letters[last.Start - 1]);
        var moved = end.X + end.Advance - left;
        if (moved + last.Width > width + Tolerance) return false;
        for (var i = turn; i < last.End; i++)
            letters[i] = letters[i] with { X = letters[i].X + (i < last.Start ? -left : moved) };
        lines[^2] = new TextLine(upper.Start, turn, mark.X + mark.Advance - Style.LetterSpacing * Style.Size);
        lines[^1] = new TextLine(turn, last.End, moved + last.Width);
        return true;
    }

    /// <returns>the link that the letters from now on belong to</returns>
    private int Begin(in TextTag tag, int link)
    {
        if (tag.Color is { } color) colors.Push(color);
        if (tag.EndsColor) colors.TryPop(out _);
        if (tag.Link is not { } target) return tag.EndsLink ? 0 : link;
        links.Add(target);
        return links.Count;
    }

    /// <summary>Whether the nearest letter on either side is one, beyond marks like those that ask.</summary>
    private bool IsBesideCjk(string text, int index)
    {
        // In an English sentence only a name is Chinese.
        if (fonts.Language == Language.English) return false;
        if (!FontBook.FollowsItsNeighbours(text[index])) return false;
        var (left, right) = (index - 1, index + 1);
        while (left >= 0 && FontBook.FollowsItsNeighbours(text[left])) left--;
        while (right < text.Length && FontBook.FollowsItsNeighbours(text[right])) right++;
        return (left >= 0 && LineBreaks.IsCjk(text[left])) || (right < text.Length && LineBreaks.IsCjk(text[right]));
    }

    private Measures Measure(int codepoint, int previous, Language script, bool isBesideCjk, float equalDigit)
    {
        var spacing = Style.LetterSpacing * Style.Size;
        if (Style.Font is { } drawn) return new Measures(null, (ushort)codepoint, drawn.Find(codepoint).Advance + spacing);
        if (fonts.FaceFor(codepoint, Style.Weight, script, isBesideCjk) is not { } face)
            return new Measures(null, 0, Style.Size / 2);

        var (glyph, advance) = (face.GlyphOf(codepoint), face.AdvanceOf(codepoint) * Style.Size);
        if (equalDigit > 0 && IsDigit(codepoint))
        {
            var place = equalDigit * Style.Size;
            return new Measures(face, glyph, place + spacing, Inset: (place - advance) / 2);
        }

        var hasKerning = IsLatin(previous) && IsLatin(codepoint) && !(equalDigit > 0 && IsDigit(previous));
        return new Measures(face, glyph, advance + spacing, hasKerning ? face.KerningOf(previous, codepoint) * Style.Size : 0);

        static bool IsDigit(int codepoint) => codepoint is >= '0' and <= '9';
        static bool IsLatin(int codepoint) => codepoint is > ' ' and < 0x250;
    }

    private float WidestDigit(Language script)
    {
        var widest = 0f;
        for (var digit = '0'; digit <= '9'; digit++)
            widest = MathF.Max(widest, fonts.FaceFor(digit, Style.Weight, script, isBesideCjk: false)?.AdvanceOf(digit) ?? 0);
        return widest;
    }

    /// <param name="Kerning">how far it moves from where the letter before it ended</param>
    /// <param name="Inset">how far a narrow digit stands from the edge of its wide place</param>
    private readonly record struct Measures(Face? Face, ushort Glyph, float Advance, float Kerning = 0, float Inset = 0);
}
