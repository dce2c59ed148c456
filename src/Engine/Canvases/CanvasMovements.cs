using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Canvases;

/// <summary>What things on a canvas can do over time.</summary>
public static class CanvasMovements
{
    public static ValueTween<Vector2> MoveAnchoredTo(this RectTransform rect, Vector2 position, float seconds)
        => Bound(rect, Stage.Current.Tweens.Value(
            () => rect.AnchoredPosition, position, seconds, Vector2.Lerp, value => rect.AnchoredPosition = value));

    public static ValueTween<Vector2> ResizeTo(this RectTransform rect, Vector2 size, float seconds)
        => Bound(rect, Stage.Current.Tweens.Value(() => rect.Size, size, seconds, Vector2.Lerp, rect.Resize));

    public static ValueTween<Color> ColorTo(this Graphic graphic, Color color, float seconds)
        => Bound(graphic, Stage.Current.Tweens.Value(() => graphic.Color, color, seconds, Color.Lerp, value => graphic.Color = value));

    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float seconds)
        => Bound(graphic, Fade(() => graphic.Color.A, alpha, seconds, value => graphic.Color = graphic.Color.WithAlpha(value)));

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds)
        => Bound(group, Fade(() => group.Alpha, alpha, seconds, value => group.Alpha = value));

    private static ValueTween<float> Fade(Func<float> start, float alpha, float seconds, Action<float> set)
        => Stage.Current.Tweens.Value(start, alpha, seconds, static (a, b, share) => a + (b - a) * share, set);

    private static ValueTween<T> Bound<T>(Living target, ValueTween<T> tween)
    {
        tween.On(target);
        return tween;
    }
}
