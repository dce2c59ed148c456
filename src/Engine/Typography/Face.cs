using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Fletchwise.Engine.Typography;

/// <summary>
/// One weight of one font family, with what is asked of it again and again. Lengths are shares of the font size.
/// </summary>
internal sealed class Face
{
    private const float MeasuringSize = 200;

    // Fonts are files of the system that never change: every stage of the process may share them.
    private static readonly ConcurrentDictionary<(string Family, int Weight), Lazy<SKTypeface?>> Installed = new();

    private readonly SKTypeface typeface;
    private readonly SKFont measure;
    private readonly Dictionary<int, (ushort Glyph, float Advance)> letters = [];
    private readonly Dictionary<(ushort, ushort), float> kerning = [];
    private readonly Lazy<Font?> shaper;
    private readonly Feature[] onlyKerning =
        [new(Tag.Parse("kern"), 1), new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0), new(Tag.Parse("calt"), 0)];

    private Face(SKTypeface typeface, bool isCjk)
    {
        this.typeface = typeface;
        IsCjk = isCjk;
        measure = new SKFont(typeface, MeasuringSize) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        shaper = new Lazy<Font?>(OpenShaper);
    }

    public string Family => typeface.FamilyName;

    /// <summary>Whether it stands for Chinese or Japanese: such letters all have the same width and no kerning.</summary>
    public bool IsCjk { get; }

    /// <summary>null: the system has no such font</summary>
    public static Face? Find(string family, int weight, bool isCjk)
    {
        var typeface = Installed.GetOrAdd((family, weight), static key => new(() => Match(key.Family, key.Weight))).Value;
        return typeface is null ? null : new Face(typeface, isCjk);
    }

    /// <summary>Any font of the system that has a letter; null: there is none.</summary>
    public static Face? FindFor(int codepoint, int weight, string language)
        => SKFontManager.Default.MatchCharacter(null, StyleOf(weight), [language], codepoint) is { } typeface
            ? new Face(typeface, isCjk: false)
            : null;

    public bool Has(int codepoint) => LetterOf(codepoint).Glyph != 0;

    public ushort GlyphOf(int codepoint) => LetterOf(codepoint).Glyph;

    public float AdvanceOf(int codepoint) => LetterOf(codepoint).Advance;

    /// <summary>How much nearer two letters stand than their widths say.</summary>
    public float KerningOf(int left, int right)
    {
        if (IsCjk) return 0;
        var pair = (GlyphOf(left), GlyphOf(right));
        if (kerning.TryGetValue(pair, out var known)) return known;
        return kerning[pair] = Shape(left, right);
    }

    public SKPath? OutlineOf(ushort glyph, float size)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true };
        return font.GetGlyphPath(glyph);
    }

    private static SKTypeface? Match(string family, int weight)
    {
        var typeface = SKFontManager.Default.MatchFamily(family, StyleOf(weight));
        // Some systems give what they think is near.
        return typeface?.FamilyName.StartsWith(family, StringComparison.OrdinalIgnoreCase) == true ? typeface : null;
    }

    private static SKFontStyle StyleOf(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    private (ushort Glyph, float Advance) LetterOf(int codepoint)
    {
        if (letters.TryGetValue(codepoint, out var known)) return known;
        var glyph = measure.GetGlyph(codepoint);
        return letters[codepoint] = (glyph, measure.MeasureText([glyph]) / MeasuringSize);
    }

    private float Shape(int left, int right)
    {
        if (shaper.Value is not { } font) return 0;
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddCodepoints([left, right]);
        buffer.GuessSegmentProperties();
        font.Shape(buffer, onlyKerning);

        var places = buffer.GetGlyphPositionSpan();
        font.GetScale(out var unitsPerEm, out _);
        return places.Length == 2 ? (float)places[0].XAdvance / unitsPerEm - AdvanceOf(left) : 0;
    }

    private Font? OpenShaper()
    {
        using var stream = typeface.OpenStream(out var index);
        if (stream is null) return null;

        var bytes = new byte[stream.Length];
        stream.Read(bytes, bytes.Length);
        var handle = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        var blob = new Blob(handle.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, handle.Free);
        var font = new Font(new HarfBuzzSharp.Face(blob, index));
        font.SetFunctionsOpenType();
        return font;
    }
}
