/*
 * Meets a box that turns and scales with its object. Place derives the world values that Farthest
 * and Meets only read, so it has to run first after a change. Both turn what they are given into
 * the box's own axes, compare it with the half sizes there, and turn the result back.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;
    private Vector3 half;
    private Quaternion rotation;

    public Vector3 Size
    {
        get => size;
        set => Change(ref size, value);
    }

    internal override Bounds? Place()
    {
        Middle = Transform.ToWorld(Centre);
        rotation = Transform.Rotation;
        half = Vector3.Abs(Transform.Scale * size) / 2;

        // A flat box is a wall, a line is nothing.
        if (half.X * half.Y + half.Y * half.Z + half.Z * half.X <= 0) return null;

        // Adds up how far each half edge reaches along the world axes: a square with halves of 1,
        // turned by 45 degrees, reaches 0.71 + 0.71 = 1.41.
        var reach = Vector3.Abs(rotation.Times(new Vector3(half.X, 0, 0)))
                  + Vector3.Abs(rotation.Times(new Vector3(0, half.Y, 0)))
                  + Vector3.Abs(rotation.Times(new Vector3(0, 0, half.Z)));
        return new Bounds(Middle - reach, Middle + reach);
    }

    internal override Vector3 Farthest(Vector3 direction)
    {
        var way = Quaternion.Conjugate(rotation).Times(direction);
        return rotation.Times(new Vector3(
            way.X < 0 ? -half.X : half.X, way.Y < 0 ? -half.Y : half.Y, way.Z < 0 ? -half.Z : half.Z));
    }

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
    {
        var back = Quaternion.Conjugate(rotation);
        var from = back.Times(ray.Origin - Middle);
        var way = back.Times(ray.Direction);

        distance = float.NegativeInfinity;
        normal = default;
        var exit = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            // Dividing by almost nothing is no use: such a ray stays between these two sides or
            // misses.
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half[axis]) return false;
                continue;
            }

            // The side facing the ray: from -3 with way 1 and half 1 it enters at 2 and leaves at
            // 4. The latest entry and the earliest exit count.
            var side = way[axis] > 0 ? -1 : 1;
            var enter = (side * half[axis] - from[axis]) / way[axis];
            exit = MathF.Min(exit, (-side * half[axis] - from[axis]) / way[axis]);
            if (enter <= distance) continue;

            distance = enter;
            normal = default;
            normal[axis] = side;
        }

        normal = rotation.Times(normal);
        return distance > 0 && distance <= exit && distance <= length;
    }
}
