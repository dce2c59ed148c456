using System.Numerics;
using Fletchwise.Vision.Geometry;
using Lu.Geometry2D.Float;
using Vector = Lu.Geometry2D.Float.Vector;

namespace LuInfraredLocate.Vek;

/// <summary>Four corners in their order: A lower left, B lower right, C upper left, D upper right.</summary>
public sealed class OrdinalQuadrilateral : Geometry<OrdinalQuadrilateral>
{
    private readonly Vector[] corners = new Vector[4];

    public OrdinalQuadrilateral(Vector a, Vector b, Vector c, Vector d) => (A, B, C, D) = (a, b, c, d);

    /// <summary>Takes the first four points; a missing one is (0, 0).</summary>
    public OrdinalQuadrilateral(IEnumerable<Vector> enumable)
    {
        var count = 0;
        foreach (var corner in enumable.Take(4)) corners[count++] = corner;
    }

    public static OrdinalQuadrilateral Identity { get; } = Of(Corners.Rectangle(Vector2.One));

    public Vector A { get => corners[0]; set => this[0] = value; }
    public Vector B { get => corners[1]; set => this[1] = value; }
    public Vector C { get => corners[2]; set => this[2] = value; }
    public Vector D { get => corners[3]; set => this[3] = value; }

    public override int Count => 4;

    /// <summary>Counts on from the last corner to the first; what is negative means A, unless it is a corner's number.</summary>
    public override Vector this[int index]
    {
        get => corners[Math.Max(index % 4, 0)];
        set
        {
            corners[Math.Max(index % 4, 0)] = value;
            HashCode = null;
        }
    }

    public Vector Centroid => (A + B + C + D) / 4;

    public Corners Corners => new(A.EngineVector(), B.EngineVector(), C.EngineVector(), D.EngineVector());

    public static OrdinalQuadrilateral Of(in Corners corners)
        => new(corners.A.LuVector(), corners.B.LuVector(), corners.C.LuVector(), corners.D.LuVector());

    /// <summary>The pixels that lie farthest in each corner of a picture. Of equal ones the first counts.</summary>
    public static OrdinalQuadrilateral Fit(IEnumerable<Vector> pixels, Vector textureSize)
    {
        Span<float> least = [float.MaxValue, float.MaxValue, float.MaxValue, float.MaxValue];
        var nearest = new Vector[4];
        foreach (var pixel in pixels)
            for (var i = 0; i < nearest.Length; i++)
            {
                var (fromX, fromY) = (i % 2 == 0 ? pixel.x : textureSize.x - pixel.x, i < 2 ? pixel.y : textureSize.y - pixel.y);
                if (fromX + fromY < least[i]) (least[i], nearest[i]) = (fromX + fromY, pixel);
            }
        return new OrdinalQuadrilateral(nearest);
    }

    /// <summary>The smallest upright rectangle around it.</summary>
    public (Vector Min, Vector Max) AABBRect()
        => (Corners.Lowest.LuVector(), Corners.Highest.LuVector());

    /// <summary>
    /// How far along the bottom and how far up a point lies, when both sides are divided evenly: A is (0, 0) and D (1, 1).
    /// </summary>
    public Vector2 InterpolationFactors(Vector2 p)
    {
        var (g, h) = (C.x - D.x + B.x - A.x, C.y - D.y + B.y - A.y);
        var a = g * (A.y - C.y) - (A.x - C.x) * h;
        var b = (D.x - C.x) * (A.y - C.y) - (A.x - C.x) * (D.y - C.y) + (p.X - C.x) * h - g * (p.Y - C.y);
        var c = (p.X - C.x) * (D.y - C.y) - (D.x - C.x) * (p.Y - C.y);
        var down = -c / b; // from the top edge
        if (a != 0)
        {
            var square = b * b - 4 * a * c;
            if (square < 0) return Vector2.Zero;
            down = (MathF.Sqrt(square) - b) / (2 * a);
            if (down is < 0 or > 1) down = (-b - MathF.Sqrt(square)) / (2 * a);
        }
        return new Vector2((p.X - C.x - down * (A.x - C.x)) / (D.x - C.x + down * g), 1 - down);
    }

    public override string ToString() => $"A {Of(A)}, B {Of(B)}, C {Of(C)}, D {Of(D)}";

    private static string Of(Vector corner) => $"({corner.x}, {corner.y})";
}
