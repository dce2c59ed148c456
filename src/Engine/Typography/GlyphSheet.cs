/*
 * Turns glyph outlines into white pictures in the atlas and remembers where each lies. Get answers
 * from its cache or lets Draw paint the outline first. The cache holds for one generation of the
 * atlas, and empty outlines are kept in it too, with size 0.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using SkiaSharp;

namespace Fletchwise.Engine.Typography;

/// <summary>Letters as pictures, each drawn once for every size in which it is seen.</summary>
internal sealed class GlyphSheet(Atlas atlas)
{
    /// <summary>Letters may stand between two pixels: so many pictures are made of each, so that none is blurred.</summary>
    public const int Phases = 4;

    private readonly Dictionary<(Face, ushort Glyph, float Size, int Phase), GlyphImage> known = [];
    private int generation;

    public GlyphImage Get(Face face, ushort glyph, float pixelSize, int phase)
    {
        // Slots from another generation are forgotten, so each picture is drawn again when next
        // asked for.
        if (generation != atlas.Generation)
        {
            known.Clear();
            generation = atlas.Generation;
        }

        var key = (face, glyph, pixelSize, phase);
        if (!known.TryGetValue(key, out var image)) known.Add(key, image = Draw(face, glyph, pixelSize, phase));
        return image;
    }

    private GlyphImage Draw(Face face, ushort glyph, float pixelSize, int phase)
    {
        using var outline = face.OutlineOf(glyph, pixelSize);
        if (outline is null || outline.IsEmpty) return default;

        // Phase 3 of 4 gives 0.75 pixels; without the cast, integer division would give 0.
        var shift = (float)phase / Phases;
        var bounds = outline.TightBounds;
        // Rounding outward and adding a pixel on each side leaves room for smoothed edges.
        var (left, top) = (MathF.Floor(bounds.Left + shift) - 1, MathF.Floor(bounds.Top) - 1);
        var width = (int)(MathF.Ceiling(bounds.Right + shift) - left) + 1;
        var height = (int)(MathF.Ceiling(bounds.Bottom) - top) + 1;
        var slot = atlas.Draw(width, height, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Translate(shift - left, -top);
            canvas.DrawPath(outline, paint);
        });
        // Skia's y grows downward, the offset's upward: top -12 and height 15 give -3, below the
        // baseline.
        return new GlyphImage(slot, new Vector2(left, -top - height), new Vector2(width, height));
    }
}
