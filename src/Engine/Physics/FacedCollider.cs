using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>A shape made of triangles, each met from its outer side. Two of them never touch each other.</summary>
public abstract class FacedCollider : Collider
{
    private protected FacedCollider() { }

    /// <summary>Adds the triangles in a part of the world; they may reach out of it.</summary>
    internal abstract void Collect(in Bounds part, List<Face> faces);
}
