using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>Quads that are made anew for every picture.</summary>
public sealed class QuadList
{
    /// <summary>How many are drawn at once.</summary>
    public const int Most = 4000;

    // The shader fades a cloud above the line of the ground; from here on it would fade nothing of it.
    private const float LowestLine = 1.6f;

    private float[] distances = [], sorted = [];

    public Vertex[] Vertices { get; private set; } = new Vertex[Most * 4];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>Leaves out the farthest of those that are too many.</summary>
    /// <returns>whether there were any</returns>
    public bool KeepNearest(Vector3 eye)
    {
        if (Count <= Most) return false;
        if (distances.Length < Count) (distances, sorted) = (new float[Vertices.Length / 4], new float[Vertices.Length / 4]);
        for (var i = 0; i < Count; i++)
            distances[i] = Vector3.DistanceSquared(eye, (Vertices[i * 4].Position + Vertices[i * 4 + 2].Position) / 2);
        distances.AsSpan(0, Count).CopyTo(sorted);
        sorted.AsSpan(0, Count).Sort();

        var (all, limit) = (Count, sorted[Most]);
        Count = 0;
        for (var i = 0; i < all; i++)
            if (distances[i] < limit) Vertices.AsSpan(i * 4, 4).CopyTo(Vertices.AsSpan(Count++ * 4));
        return true;
    }

    /// <summary>A square that looks at the eye, turned by some radians.</summary>
    public void Add(in Eye eye, Vector3 centre, float halfSize, float turn, QuadShape shape, Tint color)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Vector3 u = (eye.Right * cos + eye.Up * sin) * halfSize, v = (eye.Up * cos - eye.Right * sin) * halfSize;
        Add(centre - u - v, centre + u - v, centre + u + v, centre - u + v, shape, color, color);
    }

    /// <summary>A round cloud, which fades towards the ground that it would sink into.</summary>
    /// <param name="turn">in radians: its light comes from above all the same</param>
    public void AddCloud(in Eye eye, Vector3 centre, float halfSize, float turn, QuadShape shape, float ground, Tint color)
    {
        Add(eye, centre, halfSize, 0, shape, color);
        // In its own measure, from -1 at its lower edge to 1 at its upper one.
        var line = (ground - centre.Y) / (halfSize * MathF.Max(eye.Up.Y, 0.1f));
        var kind = new Tint((byte)shape, (byte)((Math.Clamp(line, -LowestLine, 1) / LowestLine + 1) * 127),
            Tint.ToByte(MathF.Abs(turn / MathF.Tau % 1)), 0);
        foreach (ref var vertex in Vertices.AsSpan((Count - 1) * 4, 4)) vertex.Surface = kind;
    }

    /// <summary>A band between two points that shows the eye its broad side.</summary>
    public void AddBand(in Eye eye, Vector3 from, Vector3 to, float fromHalfWidth, float toHalfWidth, QuadShape shape,
        Tint fromColor, Tint toColor)
    {
        var across = Vector3.Cross(to - from, from - eye.Position);
        if (across.LengthSquared() < 1e-12f) return;
        across = Vector3.Normalize(across);
        Add(from - across * fromHalfWidth, from + across * fromHalfWidth, to + across * toHalfWidth, to - across * toHalfWidth,
            shape, fromColor, toColor);
    }

    /// <summary>Corners in turn; the first two get one colour, the others the other.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, QuadShape shape, Tint abColor, Tint cdColor)
    {
        if (Vertices.Length == Count * 4)
        {
            var more = new Vertex[Vertices.Length * 2];
            Vertices.CopyTo(more, 0);
            Vertices = more;
        }
        var quad = Vertices.AsSpan(Count++ * 4, 4);
        var kind = new Tint((byte)shape, 0, 0, 0);
        quad[0] = new Vertex { Position = a, Color = abColor, Surface = kind, Uv = new(-1, -1) };
        quad[1] = new Vertex { Position = b, Color = abColor, Surface = kind, Uv = new(1, -1) };
        quad[2] = new Vertex { Position = c, Color = cdColor, Surface = kind, Uv = new(1, 1) };
        quad[3] = new Vertex { Position = d, Color = cdColor, Surface = kind, Uv = new(-1, 1) };
    }
}
