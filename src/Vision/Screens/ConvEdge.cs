using Lu.Geometry2D;

namespace Vek.Image;

/// <summary>
/// The edge at one pixel: what is around it is parted into a dark and a bright half, and the edge runs between their middles.
/// </summary>
public sealed class ConvEdge
{
    public ConvEdge(ImgProcessGray imgGray, Vector<int> pixel, int kernel_size, int scale)
    {
        EdgePoint = new Vector<float>(pixel.x, pixel.y);
        var reach = scale * (kernel_size / 2);
        var seen = new List<(float Value, Vector<float> Place)>();
        for (var x = pixel.x - reach; x <= pixel.x + reach; x += scale)
            for (var y = pixel.y - reach; y <= pixel.y + reach; y += scale)
                seen.Add((imgGray[x, y], new Vector<float>(x, y)));

        var mean = seen.Average(static one => one.Value);
        Variance = seen.Average(one => (one.Value - mean) * (one.Value - mean));
        seen.Sort(static (one, other) => one.Value.CompareTo(other.Value));
        var half = seen.Count / 2;
        var (dark, bright) = (Middle(seen[..half]), Middle(seen[half..]));
        EdgeDirection = new Vector<float>(bright.y - dark.y, dark.x - bright.x);
        for (var i = 0; i < seen.Count; i++)
            if (AreaOfPoint(seen[i].Place) == (i < half ? 1 : 0)) noiseCount++;

        static Vector<float> Middle(List<(float Value, Vector<float> Place)> group)
            => new(group.Average(static one => one.Place.x), group.Average(static one => one.Place.y));
    }

    public Vector<float> EdgePoint { get; }

    /// <summary>Along the edge.</summary>
    public Vector<float> EdgeDirection { get; }

    public float Variance { get; }

    /// <summary>How many pixels are on the wrong side of it.</summary>
    public int noiseCount { get; }

    /// <returns>1: on the bright side; 0: on the dark one; -1: on the edge itself</returns>
    public int AreaOfPoint(Vector<float> v)
        => ((v.x - EdgePoint.x) * EdgeDirection.y - (v.y - EdgePoint.y) * EdgeDirection.x) switch { 0 => -1, < 0 => 1, _ => 0 };
}
