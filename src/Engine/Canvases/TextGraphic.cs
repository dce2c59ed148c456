using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Typography;

namespace Fletchwise.Engine.Canvases;

/// <summary>Writing on a canvas. Its mesh has one quad for each character, also for blanks, line breaks and tags.</summary>
public abstract class TextGraphic : Graphic
{
    // From the baseline to the middle of capitals and digits, in font sizes: what a line is centred by.
    private const float MiddleOfCapitals = 0.37f;

    [NotCopied] private TextLayout? layout;
    // The width that the lines were made for, and the one they take by nature; null: not since the text changed.
    [NotCopied] private (float Width, int Generation)? laidOut;
    [NotCopied] private (float Width, int Generation)? natural;
    private string content = "";
    private TextStyle style = new(24);
    private Alignment alignment = Alignment.UpperLeft;
    private bool wraps = true;
    private float leastShare = 1;

    /// <summary>The text itself.</summary>
    public string Content { get => content; set => SetText(ref content, value); }

    public Alignment Alignment { get => alignment; set => Set(ref alignment, value); }

    /// <summary>Whether a line that is longer than the rectangle goes on in the next.</summary>
    public bool Wraps { get => wraps; set => SetText(ref wraps, value); }

    /// <summary>
    /// How small its letters may get when a single line is too long for the rectangle; what still doesn't fit ends in "…".
    /// 1: they keep their size.
    /// </summary>
    public float LeastShare { get => leastShare; set => SetText(ref leastShare, value); }

    public TextStyle Style { get => style; set => SetText(ref style, value); }

    /// <summary>400: regular, 700: bold, 800: heavy.</summary>
    public int Weight { get => style.Weight; set => Style = style with { Weight = value }; }

    public bool IsBold { get => Weight >= 600; set => Weight = value ? 700 : 400; }

    /// <summary>From line to line, in font sizes.</summary>
    public float LineSpacing { get => style.LineSpacing; set => Style = style with { LineSpacing = value }; }

    /// <summary>Added to every letter, in font sizes.</summary>
    public float LetterSpacing { get => style.LetterSpacing; set => Style = style with { LetterSpacing = value }; }

    /// <summary>For numbers that change: each digit takes the room of the widest.</summary>
    public bool HasEqualDigits { get => style.HasEqualDigits; set => Style = style with { HasEqualDigits = value }; }

    /// <summary>null: the fonts of the system</summary>
    public BitmapFont? Font { get => style.Font; set => Style = style with { Font = value }; }

    /// <summary>The room that the text takes, without a line that is ended by the rectangle.</summary>
    public float PreferredWidth
    {
        get
        {
            var generation = Stage.Fonts.Generation;
            if (natural is { } known && known.Generation == generation) return known.Width;

            LayOut(float.PositiveInfinity);
            natural = (Layout.Size.X, generation);
            return Layout.Size.X;
        }
    }

    /// <summary>In the width that it has now.</summary>
    public float PreferredHeight => Settled.Size.Y;

    internal override bool SnapsToPixels => true;

    private protected override int Generation => base.Generation + Stage.Fonts.Generation;

    /// <summary>null: links look like the rest of the text</summary>
    protected virtual Color? LinkColor => null;

    private TextLayout Layout => layout ??= new TextLayout(Stage.Fonts);

    /// <summary>The layout for the rectangle as it is now.</summary>
    private TextLayout Settled
    {
        get
        {
            if (!wraps && leastShare < 1 && PreferredWidth > Rect.Width) Squeeze(Rect.Width);
            else LayOut(wraps ? Rect.Width : float.PositiveInfinity);
            return Layout;
        }
    }

    /// <summary>How many characters of another text its rectangle would show.</summary>
    public int CountThatFits(string text)
    {
        var rect = Rect.Rect;
        var trial = new TextLayout(Stage.Fonts);
        trial.Set(text, style, wraps ? rect.Width : float.PositiveInfinity);
        return trial.CountWithin(rect.Height);
    }

    /// <summary>The lower end of a caret before a character, in the units of the rectangle.</summary>
    public Vector2 CaretBefore(int index)
    {
        var settled = Settled;
        var lines = settled.Lines;
        var line = 0;
        while (line + 1 < lines.Length && index >= lines[line].End) line++;

        var letters = settled.Letters;
        var x = index < letters.Length && index < lines[line].End ? letters[index].X
            : letters.Length > 0 && lines[line].End > lines[line].Start ? letters[^1].X + letters[^1].Advance
            : 0;
        return new Vector2(StartOf(lines[line]) + x, TopOf(line) - style.LineSpacing * style.Size);
    }

    /// <summary>The character that a caret at a point of the rectangle would stand before.</summary>
    public int IndexAt(Vector2 point)
    {
        var settled = Settled;
        var lines = settled.Lines;
        var line = 0;
        while (line + 1 < lines.Length && point.Y < TopOf(line + 1)) line++;

        var letters = settled.Letters;
        var (x, end) = (point.X - StartOf(lines[line]), lines[line].End);
        for (var i = lines[line].Start; i < end; i++)
            if (letters[i].Advance > 0 && x < letters[i].X + letters[i].Advance / 2)
                return i;
        return line + 1 < lines.Length ? end - 1 : end;
    }

    /// <summary>The target of the link at a point of the rectangle; null: there is none.</summary>
    protected string? LinkAt(Vector2 point)
    {
        var settled = Settled;
        var lines = settled.Lines;
        for (var line = 0; line < lines.Length; line++)
        {
            if (point.Y > TopOf(line) || point.Y < TopOf(line + 1)) continue;
            var x = point.X - StartOf(lines[line]);
            for (var i = lines[line].Start; i < lines[line].End; i++)
                if (settled.Letters[i] is var letter && x >= letter.X && x < letter.X + letter.Advance)
                    return settled.LinkAt(i);
        }

        return null;
    }

    public override Extent Wants(Axis axis) => new(-1, axis == Axis.Across ? PreferredWidth : PreferredHeight, -1);

    protected sealed override void Fill(CanvasMesh mesh)
    {
        var settled = Settled;
        var style = settled.Style;
        var letters = settled.Letters;
        var lines = settled.Lines;
        var (pixels, sheet) = (PixelsPerUnit, Stage.Fonts.Glyphs);
        for (var line = 0; line < lines.Length; line++)
        {
            // Whole pixels: the rows of letters stay sharp, and equal lines look equal.
            var start = MathF.Round(StartOf(lines[line]) * pixels);
            var middle = TopOf(line) - style.LineSpacing * style.Size / 2;
            var baseline = MathF.Round((middle - MiddleOfCapitals * style.Size) * pixels);
            for (var i = lines[line].Start; i < lines[line].End; i++)
            {
                var letter = letters[i];
                var own = letter.Link > 0 ? LinkColor ?? letter.Color : letter.Color;
                var tint = (Tint)(own is { } color ? color.WithAlpha(color.A * Color.A) : Color);
                if (style.Font is { } font)
                {
                    AddCharacter(mesh, font, font.Find(letter.Glyph), new Vector2(start / pixels + letter.X, TopOf(line)), tint);
                    continue;
                }

                var image = letter.Face is { } face ? Draw(face, letter) : default;
                if (image.Size.X == 0)
                {
                    mesh.AddQuad(new Rect(start / pixels + letter.X, baseline / pixels, letter.Advance, 0), default, tint, tint);
                    continue;
                }

                mesh.Texture = image.Slot.Texture;
                var corner = new Vector2(start + MathF.Floor(PhaseOf(letter) / GlyphSheet.Phases), baseline) + image.Offset;
                mesh.AddQuad(Canvases.Rect.Between(corner / pixels, (corner + image.Size) / pixels), image.Slot.Uv, tint, tint);
            }
        }

        float PhaseOf(in Letter letter) => MathF.Round(letter.X * pixels * GlyphSheet.Phases);

        GlyphImage Draw(Face face, in Letter letter)
        {
            var phase = (int)PhaseOf(letter) % GlyphSheet.Phases;
            return sheet.Get(face, letter.Glyph, style.Size * pixels, phase < 0 ? phase + GlyphSheet.Phases : phase);
        }
    }

    private static void AddCharacter(CanvasMesh mesh, BitmapFont font, in FontCharacter character, Vector2 pen, Tint tint)
    {
        mesh.Texture = font.Picture;
        var color = (Color)tint;
        mesh.AddVertex(pen + new Vector2(character.MinX, character.MinY), color, character.UvBottomLeft);
        mesh.AddVertex(pen + new Vector2(character.MinX, character.MaxY), color, character.UvTopLeft);
        mesh.AddVertex(pen + new Vector2(character.MaxX, character.MaxY), color, character.UvTopRight);
        mesh.AddVertex(pen + new Vector2(character.MaxX, character.MinY), color, character.UvBottomRight);
        mesh.AddQuad();
    }

    private float StartOf(in TextLine line)
    {
        var rect = Rect.Rect;
        return rect.X + (rect.Width - line.Width) * alignment.Across();
    }

    private float TopOf(int line)
    {
        var rect = Rect.Rect;
        var height = Layout.Style.LineSpacing * Layout.Style.Size;
        return rect.Y + rect.Height - (rect.Height - height * Layout.Lines.Length) * (1 - alignment.Upright()) - height * line;
    }

    private void LayOut(float width)
    {
        var key = (width, Stage.Fonts.Generation);
        if (laidOut == key) return;

        // What fits needs no other lines than it has by nature.
        var hasItsLines = laidOut is { } last && last.Generation == key.Generation
            && natural is { } own && own.Generation == key.Generation && own.Width <= MathF.Min(width, last.Width);
        laidOut = key;
        if (!hasItsLines) Layout.Set(content, style, width);
    }

    private void Squeeze(float width)
    {
        var key = (width, Stage.Fonts.Generation);
        if (laidOut == key) return;

        var small = style with { Size = style.Size * MathF.Max(leastShare, width / PreferredWidth) };
        laidOut = key;
        Layout.Set(content, small);
        if (Layout.Size.X <= width + 0.5f) return;

        // A dot takes about a third of the font size.
        var letters = Layout.Letters;
        var end = 0;
        while (end < letters.Length && letters[end].X + letters[end].Advance <= width - small.Size) end++;
        Layout.Set($"{content.AsSpan(0, end).TrimEnd()}…", small);
    }

    private void SetText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        laidOut = natural = null;
        MarkDirty();
    }
}
