using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>Two colliders have begun to touch, and at least one of them is a trigger.</summary>
/// <param name="Own">the one on the object that is told</param>
public readonly record struct Contact(Collider Own, Collider Other)
{
    public GameObject GameObject => Other.GameObject;
}
