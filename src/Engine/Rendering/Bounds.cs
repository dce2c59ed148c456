using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>An upright box; the empty one has its corners swapped.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds Empty => new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Vector3.Max(Max - Min, Vector3.Zero);
    public float Radius => Size.Length() / 2;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));
}
