/*
 * Wraps a Vector3 in a class, so that several holders can share one vector and see its changes.
 * The set and assign methods write through Set, which returns the object itself for chaining; the
 * operators and Of create new objects and leave their operands alone.
 */
using System.Numerics;

namespace LuProject;

/// <summary>A vector that is changed in place: each set and assign gives the same object back.</summary>
public sealed class Vector3f(float x, float y, float z)
{
    private Vector3 v = new(x, y, z);

    public Vector3f() : this(0, 0, 0) { }
    public Vector3f(Vector3f v) : this(v.x, v.y, v.z) { }
    public Vector3f(float[] v) : this(v[0], v[1], v[2]) { }

    public float x { get => v.X; set => v.X = value; }
    public float y { get => v.Y; set => v.Y = value; }
    public float z { get => v.Z; set => v.Z = value; }

    /// <summary>1 is y, 2 is z, and everything else x.</summary>
    public float this[int i]
    {
        get => v[Axis(i)];
        set => v[Axis(i)] = value;
    }

    public static Vector3f operator +(Vector3f a, Vector3f b) => Of(a.v + b.v);
    public static Vector3f operator -(Vector3f a, Vector3f b) => Of(a.v - b.v);
    public static Vector3f operator *(Vector3f a, float b) => Of(a.v * b);
    public static Vector3f operator /(Vector3f a, float b) => Of(a.v / b);

    public Vector3f assign(Vector3f b) => Set(b.v);
    public Vector3f assign(float x, float y, float z) => Set(new(x, y, z));
    public float length() => v.Length();
    /// <summary>
    /// A vector of length zero becomes NaN in each component.
    /// </summary>
    public Vector3f setNormalize() => Set(v / v.Length());
    /// <summary>
    /// This is the cross product: x with y gives z, y with x gives -z. Its length is not brought to
    /// one, and parallel vectors give zero.
    /// </summary>
    public Vector3f setVertical(Vector3f b) => Set(Vector3.Cross(v, b.v));

    /// <summary>Between two vectors of length one, in radians.</summary>
    public float angle(Vector3f b) => 2 * MathF.Asin((v - b.v).Length() / 2);

    /// <param name="angle">In radians.</param>
    public Vector3f setRotate(Vector3f shaft, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        // The shaft must have length one. As the cross product is taken from v to the shaft, a
        // positive angle turns against the right-hand rule: x about z by a quarter turn becomes
        // -y.
        return Set(v * cos + Vector3.Cross(v, shaft.v) * sin + shaft.v * (Vector3.Dot(shaft.v, v) * (1 - cos)));
    }

    internal static Vector3f Of(Vector3 v) => new(v.X, v.Y, v.Z);

    internal Vector3 ToVector3() => v;

    private static int Axis(int i) => i is 1 or 2 ? i : 0;

    private Vector3f Set(Vector3 value)
    {
        v = value;
        return this;
    }
}
