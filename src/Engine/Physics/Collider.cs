using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>A shape that rays and other colliders meet, always where its object is at this moment.</summary>
public abstract class Collider : Component
{
    private Vector3 centre;
    private bool isTrigger;

    private protected Collider() => Leaf = new Leaf(this);

    /// <summary>Lets bodies pass, but notices them.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set => Change(ref isTrigger, value);
    }

    /// <summary>The layers that a trigger looks at: what lies on others never touches it.</summary>
    public int NoticedLayers { get; set; } = Layers.All;

    /// <summary>In the space of the object.</summary>
    public Vector3 Centre
    {
        get => centre;
        set => Change(ref centre, value);
    }

    /// <summary>The upright box round it, in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Leaf.Refresh();
            return Leaf.Bounds;
        }
    }

    /// <summary>The point of it that lies nearest to another one; that point itself where it lies inside.</summary>
    public Vector3 Nearest(Vector3 point)
    {
        Leaf.Refresh();
        return Leaf.HasExtent ? Stage.Space.Nearest(Leaf, point) : Transform.Position;
    }

    /// <summary>Whether a ray meets this very one, whatever stands before it.</summary>
    public RayHit? Cast(Ray ray, float length = float.PositiveInfinity)
    {
        Leaf.Refresh();
        ray = ray with { Direction = ray.Direction.Unit() };
        return Leaf.HasExtent && Meets(ray, length, out var distance, out var normal)
            ? new RayHit(this, ray.At(distance), normal, distance)
            : null;
    }

    [field: NotCopied]
    internal Leaf Leaf { get; }

    /// <summary>In the world, as <see cref="Place"/> found it.</summary>
    internal Vector3 Middle { get; private protected set; }

    protected internal sealed override void OnEnabled() => Stage.Space.Add(Leaf);

    protected internal sealed override void OnDisabled() => Stage.Space.Remove(Leaf);

    internal sealed override void OnLayerChanged() => Leaf.Touch();

    internal bool Counts(int layers, bool withTriggers)
        => IsRunning && Layers.Has(layers, GameObject.Layer) && (withTriggers || !isTrigger);

    internal bool Notices(Collider other) => !isTrigger || Layers.Has(NoticedLayers, other.GameObject.Layer);

    /// <summary>Works out where the shape is now; null: it has no extent that anything could meet.</summary>
    internal abstract Bounds? Place();

    /// <summary>The point of the shape that lies farthest in a direction, seen from its middle.</summary>
    internal abstract Vector3 Farthest(Vector3 direction);

    /// <summary>The distance to the surface along a ray that starts outside; the direction is one long.</summary>
    internal abstract bool Meets(in Ray ray, float length, out float distance, out Vector3 normal);

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        Leaf.Touch();
    }
}
