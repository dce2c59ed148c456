using System.Numerics;
using Fletchwise.Engine.Rendering;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>A collider's place in the tree of all boxes. It is worked out again only when somebody asks after a change.</summary>
internal sealed class Leaf : IDynamicTreeProxy
{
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

    public bool IsInTree { get; set; }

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
    }

    public void Touch()
    {
        if (isStale) return;
        isStale = true;
        Space?.Changed(this);
    }

    public void Refresh()
    {
        if (!isStale && Space is not null) return;
        isStale = false;
        var bounds = Collider.Place();
        HasExtent = bounds is { } box && float.IsFinite((box.Max - box.Min).LengthSquared());
        Bounds = bounds ?? new Bounds(Collider.Transform.Position, Collider.Transform.Position);
    }
}
