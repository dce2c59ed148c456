using System.Numerics;
using Fletchwise.Engine.Rendering;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>
/// A collider as the tree of all boxes knows it. Its place is worked out again only when somebody asks after a change.
/// </summary>
internal sealed class Leaf : IDynamicTreeProxy, ISupportMappable
{
    // A larger box comes from a mistake, and would spoil the tree.
    private const float LargestMeters = 1e9f;

    private readonly Action touch;
    private bool isStale = true;

    public Leaf(Collider collider)
    {
        Collider = collider;
        touch = Touch;
    }

    public Collider Collider { get; }

    public Bounds Bounds { get; private set; }

    /// <summary>false: scaled to nothing, or nowhere</summary>
    public bool HasExtent { get; private set; }

    // null: switched off
    public Space? Space { get; private set; }

    /// <summary>Whether searches find it; then also in which list, null for the tree. Its place there is its node.</summary>
    public bool IsKnown { get; set; }
    public List<Leaf>? List { get; set; }

    /// <summary>What it touches, as of the last step.</summary>
    public List<Leaf> Touched { get; } = [];

    // null: it wasn't there in the last step
    public Vector3? LastMiddle { get; set; }

    public bool WaitsForStep { get; set; }

    public int SetIndex { get; set; } = -1;

    public int NodePtr { get; set; }

    public JVector Velocity => default;

    public JBoundingBox WorldBoundingBox => new(Bounds.Min, Bounds.Max);

    public void Join(Space space)
    {
        Space = space;
        Collider.Transform.Moved += touch;
        isStale = true;
    }

    public void Leave()
    {
        Space = null;
        Collider.Transform.Moved -= touch;
        LastMiddle = null;
        foreach (var other in Touched) other.Touched.Remove(this);
        Touched.Clear();
    }

    public void Touch()
    {
        if (isStale) return;
        isStale = true;
        Space?.Changed(this);
    }

    public void Refresh()
    {
        // Whoever is switched off hears of no change.
        if (!isStale && Space is not null) return;
        isStale = false;
        var bounds = Collider.Place();
        HasExtent = bounds is { } box && (box.Max - box.Min).Length() < LargestMeters;
        Bounds = bounds ?? new Bounds(Collider.Transform.Position, Collider.Transform.Position);
    }

    public void SupportMap(in JVector direction, out JVector result) => result = Collider.Farthest(direction);

    public void GetCenter(out JVector point) => point = default;
}
