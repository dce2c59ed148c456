/*
 * Holds a box along the axes; its methods leave it as it is and return a new one. To enclose
 * points, start from Empty and add them by With: the first point replaces both swapped corners.
 */
using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>An upright box; the empty one has its corners swapped.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds Empty => new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Centre => (Min + Max) / 2;
    /// <summary>
    /// The swapped corners of Empty would give a negative size; cut off at 0, its Radius is 0 too.
    /// </summary>
    public Vector3 Size => Vector3.Max(Max - Min, Vector3.Zero);
    public float Radius => Size.Length() / 2;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds With(in Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public Bounds Shifted(Vector3 way) => new(Min + way, Max + way);
    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    /// <summary>
    /// Touching is enough: 0 to 1 and 1 to 2 overlap.
    /// </summary>
    public bool Overlaps(in Bounds other)
        => Min.X <= other.Max.X && Min.Y <= other.Max.Y && Min.Z <= other.Max.Z
        && Max.X >= other.Min.X && Max.Y >= other.Min.Y && Max.Z >= other.Min.Z;

    /// <summary>The upright box round this one after a change of space.</summary>
    public Bounds Through(in Matrix4x4 matrix)
    {
        var box = Empty;
        for (var corner = 0; corner < 8; corner++)
        {
            // The bits of corner choose Max for X, Y and Z: 5 gives (Max.X, Min.Y, Max.Z). After a
            // turn any corner may be the outermost.
            var point = new Vector3((corner & 1) == 0 ? Min.X : Max.X, (corner & 2) == 0 ? Min.Y : Max.Y, (corner & 4) == 0
                ? Min.Z : Max.Z);
            box = box.With(Vector3.Transform(point, matrix));
        }
        return box;
    }
}
