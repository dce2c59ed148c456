using System.Numerics;

namespace Vek;

/// <summary>The same, with a look at what is just outside: a light has a dark ring around it.</summary>
public sealed class PixelCircleArea : PixelArea
{
    private const int Directions = 32;

    public PixelCircleArea(Vector2 location) : base(location) { }

    public PixelCircleArea(IEnumerable<PixelArea> areas) : base(areas) { }

    /// <param name="getBrightness">of the pixels around a place, in a window of the given size</param>
    /// <returns>the mean of the ring</returns>
    public float CircleBrightness(out float variance, Func<(int X, int Y), int, float> getBrightness, int kernel_size)
    {
        var cells = new HashSet<(int, int)>();
        for (var i = 0; i < Directions; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Directions);
            var place = Center + new Vector2(cosine, sine) * (MaxRadius + 1);
            cells.Add(((int)MathF.Round(place.X), (int)MathF.Round(place.Y)));
        }

        var (sum, squares) = (0f, 0f);
        foreach (var cell in cells)
        {
            var value = getBrightness(cell, kernel_size);
            (sum, squares) = (sum + value, squares + value * value);
        }
        var mean = sum / cells.Count;
        variance = squares / cells.Count - mean * mean;
        return mean;
    }
}
