using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>What a transform can do over time: each gives a tween, to keep, to wait for or to put into a storyboard.</summary>
public static class Movements
{
    public static ValueTween<Vector3> MoveTo(this Transform transform, Vector3 position, float seconds)
        => Way(transform, () => transform.Position, position, seconds, value => transform.Position = value);

    /// <summary>Smoothly through some points of the parent's space, at an even pace from each to the next.</summary>
    public static ValueTween<Vector3> MoveLocalAlong(this Transform transform, IReadOnlyList<Vector3> points, float seconds)
        => Stage.Current.Tweens.Value(
            () => transform.LocalPosition, points[^1], seconds,
            (from, _, share) => OnWay(from, points, share), value => transform.LocalPosition = value)
            .Eased(Ease.Linear).On(transform);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, Vector3 scale, float seconds)
        => Way(transform, () => transform.LocalScale, scale, seconds, value => transform.LocalScale = value);

    public static ValueTween<Vector3> ScaleTo(this Transform transform, float scale, float seconds)
        => transform.ScaleTo(new Vector3(scale), seconds);

    /// <summary>The short way round.</summary>
    public static ValueTween<Quaternion> TurnTo(this Transform transform, Quaternion rotation, float seconds)
        => Stage.Current.Tweens.Value(
            () => transform.LocalRotation, rotation, seconds, Quaternion.Slerp, value => transform.LocalRotation = value)
            .On(transform);

    /// <summary>About the own axes; may go round several times.</summary>
    public static ValueTween<Quaternion> TurnBy(
        this Transform transform, float pitch = 0, float yaw = 0, float roll = 0, float seconds = 0)
        => Stage.Current.Tweens.Value(
            () => transform.LocalRotation, default, seconds,
            (from, _, share) => from * Rotation.Euler(pitch * share, yaw * share, roll * share),
            value => transform.LocalRotation = value).On(transform);

    /// <summary>Swells by an amount and swings back to its own size.</summary>
    public static ValueTween<Vector3> PunchScale(
        this Transform transform, Vector3 amount, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var swings = MathF.Max(vibrato * seconds / 2, 0.5f);
        return Stage.Current.Tweens.Value(
            () => transform.LocalScale, default, seconds, Swung, value => transform.LocalScale = value)
            .Eased(Ease.Linear).On(transform);

        Vector3 Swung(Vector3 size, Vector3 _, float share)
        {
            if (share >= 1) return size;
            var swing = MathF.Sin(share * swings * 2 * MathF.PI) * (1 - share);
            return size + amount * (swing < 0 ? swing * elasticity : swing);
        }
    }

    private static ValueTween<Vector3> Way(
        Transform transform, Func<Vector3> start, Vector3 end, float seconds, Action<Vector3> set)
        => Stage.Current.Tweens.Value(start, end, seconds, Vector3.Lerp, set).On(transform);

    /// <summary>A curve that passes each point in the direction from the one before to the one after it (Catmull-Rom).</summary>
    private static Vector3 OnWay(Vector3 start, IReadOnlyList<Vector3> points, float share)
    {
        var place = Math.Clamp(share, 0, 1) * points.Count;
        var leg = Math.Min((int)place, points.Count - 1);
        var (a, b, c, d) = (Point(leg - 1), Point(leg), Point(leg + 1), Point(leg + 2));
        var t = place - leg;
        return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) / 2;

        // Before the first and after the last, the way goes straight on.
        Vector3 Point(int index) => index < 0 ? start * 2 - points[0]
            : index == 0 ? start
            : index <= points.Count ? points[index - 1]
            : Point(points.Count) * 2 - Point(points.Count - 1);
    }
}
