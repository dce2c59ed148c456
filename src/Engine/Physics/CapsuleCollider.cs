/*
 * Treats a capsule as a line of centres with one radius round it. Place derives the direction,
 * radius and half length of that line in the world, and Farthest and Meets rely on them, so it has
 * to run first after a change. Meets tries the round wall and leaves the ends to Balls.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>A cylinder with round ends, along one axis of its object.</summary>
public sealed class CapsuleCollider : Collider
{
    private float radius = 0.5f;
    private float height = 2;
    private Vector3 axis = Vector3.UnitY;
    private Vector3 along;
    private float reach;
    private float halfLength;

    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>With the round ends.</summary>
    public float Height
    {
        get => height;
        set => Change(ref height, value);
    }

    /// <summary>One of the object's own axes.</summary>
    public Vector3 Axis
    {
        get => axis;
        set => Change(ref axis, value);
    }

    internal override Bounds? Place()
    {
        Middle = Transform.ToWorld(Centre);
        along = Transform.Rotation.Times(axis);
        var scale = Vector3.Abs(Transform.Scale);
        // Blanks out the scale along the axis, so that only the other two widen the capsule; the
        // larger one wins, as it stays round.
        var across = scale * (Vector3.One - Vector3.Abs(axis));
        reach = MathF.Max(across.X, MathF.Max(across.Y, across.Z)) * MathF.Abs(radius);
        // The height includes the ends, so they come off: height 2 and radius 0.5 at scale 1 leave
        // 1 - 0.5 = 0.5. At 0 the capsule is a ball.
        halfLength = MathF.Max(Vector3.Dot(scale, Vector3.Abs(axis)) * MathF.Abs(height) / 2 - reach, 0);

        var ends = Vector3.Abs(along) * halfLength;
        return reach > 0 ? new Bounds(Middle - ends, Middle + ends).Grown(reach) : null;
    }

    internal override Vector3 Farthest(Vector3 direction)
        => direction.Unit() * reach + along * (Vector3.Dot(direction, along) < 0 ? -halfLength : halfLength);

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
    {
        // Seen along the axis the capsule is a circle: first the round wall, then the ball at the end that the ray passes.
        var from = ray.Origin - Middle;
        var height = Vector3.Dot(from, along);
        var climb = Vector3.Dot(ray.Direction, along);
        var flatFrom = from - along * height;
        var flatWay = ray.Direction - along * climb;
        var a = flatWay.LengthSquared();
        // For a ray along the axis, which skips the wall: the end on the side where it starts.
        var end = halfLength * MathF.Sign(height);

        if (a > 1e-12f)
        {
            var nearest = -Vector3.Dot(flatFrom, flatWay) / a;
            var rest = reach * reach - (flatFrom + flatWay * nearest).LengthSquared();
            distance = nearest - MathF.Sqrt(MathF.Max(rest, 0) / a);
            normal = default;
            // Passing the axis farther off than reach misses the balls too, as they are no wider.
            if (rest < 0) return false;

            var at = height + climb * distance;
            if (MathF.Abs(at) <= halfLength)
            {
                // The point lies exactly reach away from the axis, so this is one long.
                normal = (flatFrom + flatWay * distance) / reach;
                return distance > 0 && distance <= length;
            }

            end = halfLength * MathF.Sign(at);
        }

        return Balls.Meets(ray, Middle + along * end, reach, length, out distance, out normal);
    }
}
