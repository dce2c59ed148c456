/*
 * Turns camera pictures into matrices of brightness, and stretches the contrast of either kind;
 * the byte version counts levels first, then maps each pixel through a table.
 */
using Fletchwise.Vision.Cameras;

namespace Lu.Project;

public static partial class Extension
{
    /// <summary>The same picture with a brightness from 0 to 1.</summary>
    public static Matrix ToLuMat(this CameraPicture picture)
    {
        var mat = new Matrix(new(picture.Width, picture.Height), 0, true);
        // Each row writes only its own slice, so the rows need no lock.
        Parallel.For(0, picture.Height, y =>
        {
            var from = picture.Row(y);
            var to = mat.Element.AsSpan(y * picture.Width, picture.Width);
            for (var x = 0; x < from.Length; x++) to[x] = from[x] / 255f;
        });
        return mat;
    }

    /// <summary>Makes the darkest pixels of a picture black and the brightest white, but for the most extreme ones.</summary>
    public static CameraPicture AutoLight(this CameraPicture picture, int ignoreExtremum)
    {
        Span<int> counts = stackalloc int[256];
        foreach (var pixel in picture.Pixels) counts[pixel]++;
        var (lowest, highest) = (0, 255);
        // With counts 3, 4, 5 and 10 to ignore, seen goes 3, 7, 12 and lowest stops at 2; the
        // bound ends it when there are too few pixels.
        for (var seen = counts[0]; seen < ignoreExtremum && lowest < 255; seen += counts[lowest]) lowest++;
        for (var seen = counts[255]; seen < ignoreExtremum && highest > 0; seen += counts[highest]) highest--;

        Span<byte> levels = stackalloc byte[256];
        // At least 1 divides, even when both ends meet.
        for (var i = 0; i < levels.Length; i++)
            levels[i] = (byte)MathF.Round(255 * Math.Clamp((float)(i - lowest) / Math.Max(highest - lowest, 1), 0, 1));
        // Overwrites the caller's pixels.
        foreach (ref var pixel in picture.Pixels) pixel = levels[pixel];
        return picture;
    }

    public static Matrix AutoLight(Matrix mat, int ignoreExtremum) => mat.Map(0, 1, ignoreExtremum - 1);
}
