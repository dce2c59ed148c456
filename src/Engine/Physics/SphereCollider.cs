/*
 * Works out a ball in world space: Place sets Middle and reach, which Farthest and Meets then use.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

public sealed class SphereCollider : Collider
{
    private float radius = 0.5f;
    private float reach;

    /// <summary>Grows with the widest side of its object.</summary>
    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    internal override Bounds? Place()
    {
        Middle = Transform.ToWorld(Centre);
        var scale = Vector3.Abs(Transform.Scale);
        // The ball stays round under uneven scale: scale (1, -3, 2) and radius 0.5 give a reach of
        // 1.5. A reach of 0 returns null, which keeps it out of searches.
        reach = MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) * MathF.Abs(radius);
        return reach > 0 ? new Bounds(Middle, Middle).Grown(reach) : null;
    }

    internal override Vector3 Farthest(Vector3 direction) => direction.Unit() * reach;

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
        => Balls.Meets(ray, Middle, reach, length, out distance, out normal);
}
