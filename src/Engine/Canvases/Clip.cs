using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Canvases;

/// <summary>Cuts off all below it at the edges of its rectangle, however it is turned: the window of a scroll view.</summary>
public sealed class Clip : CanvasPart
{
    private readonly Plane[] edges = new Plane[4];

    /// <summary>The next one above that cuts as well; null: this is the outermost.</summary>
    internal Clip? Outer { get; private set; }

    /// <summary>Grows when its edges move.</summary>
    internal int Version { get; private set; }

    internal ReadOnlySpan<Plane> Edges => edges;

    internal override void Join(ref Branch branch)
    {
        Outer = branch.Clip;
        branch.Clip = this;
    }

    /// <summary>Works out where its edges stand in the world.</summary>
    internal void Settle()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect.GetWorldCorners(corners);

        // Not from corner to corner: a window that is closed has no way between them, and shows nothing.
        var world = Transform.World;
        var right = new Vector3(world.M11, world.M12, world.M13).Unit();
        var up = new Vector3(world.M21, world.M22, world.M23).Unit();
        ReadOnlySpan<Vector3> inwards = [right, -up, -right, up];
        var hasMoved = false;
        for (var i = 0; i < 4; i++)
        {
            var edge = new Plane(-inwards[i], Vector3.Dot(inwards[i], corners[i]));
            hasMoved |= edge != edges[i];
            edges[i] = edge;
        }

        if (hasMoved) Version++;
    }
}
