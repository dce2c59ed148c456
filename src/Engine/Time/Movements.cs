using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>What a transform can do over time: each gives a tween, to keep, to wait for or to put into a storyboard.</summary>
public static class Movements
{
    public static ValueTween<Vector3> MoveTo(this Transform transform, Vector3 position, float seconds)
        => Way(transform, () => transform.Position, position, seconds, value => transform.Position = value);

    public static ValueTween<Vector3> MoveLocalTo(this Transform transform, Vector3 position, float seconds)
        => Way(transform, () => transform.LocalPosition, position, seconds, value => transform.LocalPosition = value);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, Vector3 scale, float seconds)
        => Way(transform, () => transform.LocalScale, scale, seconds, value => transform.LocalScale = value);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, float scale, float seconds)
        => transform.ScaleTo(new Vector3(scale), seconds);

    /// <summary>The short way round.</summary>
    public static ValueTween<Quaternion> TurnTo(this Transform transform, Quaternion rotation, float seconds)
        => Bound(transform, Stage.Current.Tweens.Value(
            () => transform.LocalRotation, rotation, seconds, Quaternion.Slerp, value => transform.LocalRotation = value));

    /// <summary>About the own axes; may go round several times.</summary>
    public static ValueTween<float> TurnBy(this Transform transform, float pitch = 0, float yaw = 0, float roll = 0, float seconds = 0)
    {
        var from = Quaternion.Identity;
        var hasStart = false;
        return Bound(transform, Stage.Current.Tweens.Number(0, 1, seconds, share =>
        {
            if (!hasStart)
            {
                hasStart = true;
                from = transform.LocalRotation;
            }

            transform.LocalRotation = from * Rotation.Euler(pitch * share, yaw * share, roll * share);
        }));
    }

    /// <summary>Swells by an amount and swings back to its own size.</summary>
    public static Tween PunchScale(this Transform transform, Vector3 amount, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var size = transform.LocalScale;
        var swings = MathF.Max(vibrato * seconds / 2, 0.5f);
        return Bound(transform, Stage.Current.Tweens.Number(0, 1, seconds, share =>
        {
            var swing = MathF.Sin(share * swings * 2 * MathF.PI) * (1 - share);
            transform.LocalScale = share >= 1 ? size : size + amount * (swing < 0 ? swing * elasticity : swing);
        }).Eased(Ease.Linear));
    }

    private static ValueTween<Vector3> Way(Transform transform, Func<Vector3> start, Vector3 end, float seconds, Action<Vector3> set)
        => Bound(transform, Stage.Current.Tweens.Value(start, end, seconds, Vector3.Lerp, set));

    private static ValueTween<T> Bound<T>(Transform transform, ValueTween<T> tween)
    {
        tween.On(transform);
        return tween;
    }
}
