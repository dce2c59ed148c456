using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Canvases;

/// <summary>What a rectangle can do over time, beside what every transform can.</summary>
public static class RectMovements
{
    /// <summary>Moves its anchored position, which holds also when the window changes its size on the way.</summary>
    public static ValueTween<Vector2> SlideTo(this RectTransform rect, Vector2 anchoredPosition, float seconds)
    {
        var tween = Stage.Current.Tweens.Value(
            () => rect.AnchoredPosition, anchoredPosition, seconds, Vector2.Lerp, value => rect.AnchoredPosition = value);
        tween.On(rect);
        return tween;
    }
}
