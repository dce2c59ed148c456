using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace AdaptUI;

/// <summary>The place of a rectangle on one kind of screen.</summary>
public readonly record struct RectTransformData(Vector2 anchorMin, Vector2 anchorMax, Vector2 anchoredPosition, Vector2 sizeDelta)
{
    public RectTransformData(RectTransform rect) : this(rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta) { }

    /// <summary>Somebody filled it in.</summary>
    public bool IsValid
        => !(anchorMin.IsNear(default) && anchorMax.IsNear(default)
            && anchoredPosition.IsNear(default) && sizeDelta.IsNear(default));
}
