using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Device.Pointing;

/// <summary>Lets a round thing be hit only where it is round.</summary>
public sealed class CircleRayCastChecker : CanvasPart, IHitFilter
{
    /// <summary>Around the pivot, in units of its canvas.</summary>
    public required float radius { get; init; }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera)
        => Rect.TryToLocal(screenPoint, camera, out var local) && local.Length() <= radius;
}
