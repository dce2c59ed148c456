using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace AdaptUI;

/// <summary>What a canvas is designed for on one kind of screen.</summary>
public readonly record struct CanvasScalerData(Vector2 referenceResolution, float matchWidthOrHeight)
{
    public CanvasScalerData(CanvasScaler scaler) : this(scaler.ReferenceResolution, scaler.Match) { }

    /// <summary>Somebody filled it in.</summary>
    public bool IsValid => !referenceResolution.IsNear(default);
}
