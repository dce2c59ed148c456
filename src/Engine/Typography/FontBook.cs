using System.Text;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Typography;

/// <summary>
/// Finds a face for every letter among the fonts of the system. Chinese and Japanese draw the same characters differently,
/// so each gets faces of its own by the language that the game speaks.
/// </summary>
public sealed class FontBook
{
    private static readonly string[] Latin =
        ["Manrope", "Inter", "Noto Sans", "Segoe UI", "Helvetica Neue", "Open Sans", "DejaVu Sans"];

    private static readonly string[] Chinese =
        ["Noto Sans CJK SC", "Source Han Sans SC", "Microsoft YaHei", "PingFang SC", "WenQuanYi Micro Hei"];

    private static readonly string[] Japanese =
        ["Noto Sans CJK JP", "Source Han Sans JP", "Yu Gothic UI", "Meiryo", "Hiragino Sans", "IPAexGothic"];

    private readonly Dictionary<(Language, int Weight), Face?> faces = [];
    private readonly Dictionary<(int Codepoint, int Weight), Face?> strangers = [];
    private readonly HashSet<Language> reported = [];
    private readonly Log log;
    private Language language;

    internal FontBook(Atlas atlas, Log log) => (this.log, Glyphs) = (log, new GlyphSheet(atlas));

    internal GlyphSheet Glyphs { get; }

    /// <summary>Grows when every text has to be laid out anew.</summary>
    internal int Generation { get; private set; }

    /// <summary>What the game speaks: every text is drawn anew in its faces.</summary>
    public Language Language
    {
        get => language;
        set
        {
            if (value == language) return;
            language = value;
            Renew();
        }
    }

    /// <summary>
    /// Looks for the usual fonts ahead of their first use. The system takes its time: better on another thread.
    /// </summary>
    public static void Prepare()
    {
        foreach (var weight in (ReadOnlySpan<int>)[600, 700, 800])
            foreach (var families in (ReadOnlySpan<string[]>)[Latin, Chinese, Japanese])
                FirstOf(families, weight, isCjk: families != Latin);
    }

    internal void Renew() => Generation++;

    /// <summary>For the ideographs of a whole text. Kana tell that it is Japanese, whatever the game speaks.</summary>
    internal Language ScriptOf(string text)
    {
        foreach (var letter in text)
            if (letter is >= '\u3041' and <= '\u30FF' and not '\u30FB')
                return Language.Japanese;
        return language == Language.Japanese ? Language.Japanese : Language.Chinese;
    }

    /// <summary>
    /// Quotation marks, dashes and dots are wide beside Chinese and Japanese letters, and narrow beside Latin ones.
    /// </summary>
    internal static bool FollowsItsNeighbours(int codepoint) => codepoint is 0xB7 or (>= 0x2014 and <= 0x2026);

    /// <returns>null: no font of this system has the letter</returns>
    internal Face? FaceFor(int codepoint, int weight, Language script, bool isBesideCjk)
    {
        var isCjk = codepoint >= 0x2E80 || (isBesideCjk && FollowsItsNeighbours(codepoint));
        var first = Get(isCjk ? script : Language.English, weight);
        if (first?.Has(codepoint) == true) return first;

        var second = Get(isCjk ? Language.English : script, weight);
        if (second?.Has(codepoint) == true) return second;

        if (strangers.TryGetValue((codepoint, weight), out var known)) return known;
        var stranger = Face.FindFor(codepoint, weight, script == Language.Japanese ? "ja" : "zh-Hans");
        // Without any font for a script, each of its letters would say so again.
        if (stranger is null && first is not null)
            log.Warning($"No installed font has the letter '{new Rune(codepoint)}' (U+{codepoint:X4}).");
        return strangers[(codepoint, weight)] = stranger ?? first ?? second;
    }

    private Face? Get(Language script, int weight)
    {
        // Chinese and Japanese fonts come in two weights that matter: nearer ones would only be the same letters again.
        if (script != Language.English) weight = weight >= 600 ? 700 : 400;
        if (faces.TryGetValue((script, weight), out var known)) return known;

        var families = script switch { Language.Chinese => Chinese, Language.Japanese => Japanese, _ => Latin };
        var found = FirstOf(families, weight, script != Language.English);
        if (found?.Family.StartsWith(families[0], StringComparison.Ordinal) != true && reported.Add(script))
            log.Warning(found is null
                ? $"No font for {(script == Language.English ? "Latin" : script)} letters is installed: "
                    + $"{families[0]} would serve best."
                : $"The font {families[0]} is not installed; {found.Family} stands in for it.");
        return faces[(script, weight)] = found;
    }

    private static Face? FirstOf(string[] families, int weight, bool isCjk)
    {
        foreach (var family in families)
            if (Face.Find(family, weight, isCjk) is { } found)
                return found;
        return null;
    }
}
