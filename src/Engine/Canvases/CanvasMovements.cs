using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Canvases;

/// <summary>What things on a canvas can do over time.</summary>
public static class CanvasMovements
{
    /// <summary>Moves its anchored position, which holds also when the window changes its size on the way.</summary>
    public static ValueTween<Vector2> SlideTo(this RectTransform rect, Vector2 anchoredPosition, float seconds)
        => Stage.Current.Tweens.Value(
            () => rect.AnchoredPosition, anchoredPosition, seconds, Vector2.Lerp, value => rect.AnchoredPosition = value)
            .On(rect);

    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float seconds)
        => Fade(() => graphic.Color.A, alpha, seconds, value => graphic.Color = graphic.Color.WithAlpha(value)).On(graphic);

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds)
        => Fade(() => group.Alpha, alpha, seconds, value => group.Alpha = value).On(group);

    private static ValueTween<float> Fade(Func<float> start, float alpha, float seconds, Action<float> set)
        => Stage.Current.Tweens.Value(start, alpha, seconds, float.Lerp, set);
}
