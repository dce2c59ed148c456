using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>Lets a rectangle in the middle of a canvas cover all of it, also where its parent keeps off the sides.</summary>
public sealed class Bleed : CanvasPart
{
    internal override void Join(ref Branch branch)
    {
        if (branch.Head is not { } head || Transform.Parent is not RectTransform parent) return;
        var beyond = Vector2.Max(head.Root.Rect.Size / branch.Scale - parent.Size, Vector2.Zero);
        if (Rect.SizeDelta != beyond) Rect.SizeDelta = beyond;
    }
}
