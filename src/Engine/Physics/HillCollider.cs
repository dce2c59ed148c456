using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>Open land whose height is a function: the same one that its picture is made of.</summary>
public sealed class HillCollider : FacedCollider
{
    private const float HighestMeters = 500;

    // Whatever lies on the land lies on triangles no larger than this, unless it covers too many of them.
    private const float SideMeters = 0.25f;
    private const int MostToASide = 32;

    /// <summary>How high the land is at some x and z, all seen from the object.</summary>
    public Func<float, float, float> Height { get; set; } = static (_, _) => 0;

    /// <summary>How far it goes to all sides.</summary>
    public float Reach
    {
        get;
        set => Change(ref field, value);
    } = 200;

    internal override Bounds? Place()
    {
        Middle = Transform.Position;
        var reach = new Vector3(Reach, HighestMeters, Reach);
        return new Bounds(Middle - reach, Middle + reach);
    }

    internal override Vector3 Farthest(Vector3 direction)
        => Vector3.CopySign(new Vector3(Reach, HighestMeters, Reach), direction);

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
    {
        var (from, way) = (ray.Origin - Middle, ray.Direction);
        (distance, normal) = (0, default);
        var above = Above(from);
        if (above <= 0) return false;

        // As far as is certainly free: nothing rises more steeply than 60 degrees.
        var isPlumb = way.Y < -0.9999f;
        var (free, limit) = (0f, MathF.Min(length, (Reach + HighestMeters) * 4));
        while (true)
        {
            var step = MathF.Max(above * (isPlumb ? 1 : 0.5f), 0.02f + free * 0.005f);
            distance = MathF.Min(free + step, limit);
            above = Above(from + way * distance);
            if (above <= 0 || (isPlumb && above < 1e-3f)) break;
            if (distance >= limit) return false;
            free = distance;
        }

        for (var i = 0; i < 12; i++)
        {
            var middle = (free + distance) / 2;
            if (Above(from + way * middle) > 0) free = middle;
            else distance = middle;
        }

        normal = NormalAt(from + way * distance);
        return true;
    }

    internal override void Collect(in Bounds part, List<Face> faces)
    {
        var (min, max) = (part.Min - Middle, part.Max - Middle);
        var (left, right) = (MathF.Max(min.X, -Reach), MathF.Min(max.X, Reach));
        var (near, far) = (MathF.Max(min.Z, -Reach), MathF.Min(max.Z, Reach));
        var side = MathF.Max(SideMeters, MathF.Max(right - left, far - near) / MostToASide);
        for (var z = MathF.Floor(near / side) * side; z < far; z += side)
            for (var x = MathF.Floor(left / side) * side; x < right; x += side)
            {
                Vector3 a = At(x, z), b = At(x + side, z), c = At(x, z + side), d = At(x + side, z + side);
                faces.Add(new Face(a, c, b));
                faces.Add(new Face(b, c, d));
            }
    }

    private Vector3 At(float x, float z) => Middle + new Vector3(x, Height(x, z), z);

    /// <summary>How high a point is above the land; beyond its end, how far there is nothing to meet.</summary>
    private float Above(Vector3 point)
    {
        var beyond = MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Z)) - Reach;
        return beyond > 0 ? beyond * 2 + 0.1f : point.Y - Height(point.X, point.Z);
    }

    private Vector3 NormalAt(Vector3 at)
    {
        const float step = 0.1f;
        return Vector3.Normalize(new Vector3(
            Height(at.X - step, at.Z) - Height(at.X + step, at.Z),
            2 * step,
            Height(at.X, at.Z - step) - Height(at.X, at.Z + step)));
    }
}
