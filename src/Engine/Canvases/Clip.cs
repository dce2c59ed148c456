using System.Numerics;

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
        var normal = Vector3.Cross(corners[1] - corners[0], corners[3] - corners[0]);

        var hasMoved = false;
        for (var i = 0; i < 4; i++)
        {
            var inwards = Vector3.Cross(normal, corners[(i + 1) % 4] - corners[i]);
            if (inwards.LengthSquared() is var length and > 0) inwards /= MathF.Sqrt(length);
            var edge = new Plane(-inwards, Vector3.Dot(inwards, corners[i]));
            hasMoved |= edge != edges[i];
            edges[i] = edge;
        }

        if (hasMoved) Version++;
    }
}
