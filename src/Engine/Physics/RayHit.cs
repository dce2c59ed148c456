using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>Where a ray or a moving body meets a collider.</summary>
/// <param name="Normal">away from the surface, one long</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public GameObject GameObject => Collider.GameObject;

    public Transform Transform => Collider.Transform;
}
