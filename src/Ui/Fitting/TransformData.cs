using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>How an object is turned and scaled on one kind of screen.</summary>
/// <param name="rotation">in the world, in degrees</param>
public readonly record struct TransformData(Vector3 rotation, Vector3 scale)
{
    public TransformData(Transform transform) : this(transform.Euler, transform.LocalScale) { }

    /// <summary>Somebody filled it in.</summary>
    public bool IsValid => !(rotation.IsNear(default) && scale.IsNear(Vector3.One));
}
