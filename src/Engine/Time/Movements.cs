/*
 * Builds tweens from a function that reads a property of the transform, an end value, a way to
 * blend and a function that writes the result. All are begun by the tweens of the current stage,
 * so there has to be one when these are called. Since the start is read by a function and not
 * handed over as a value, a later step of a storyboard goes on from where the one before left the
 * transform.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>What a transform can do over time: each gives a tween, to keep, to wait for or to put into a storyboard.</summary>
public static class Movements
{
    public static ValueTween<Vector3> MoveTo(this Transform transform, Vector3 position, float seconds)
        => Way(transform, () => transform.Position, position, seconds, value => transform.Position = value);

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
        // Full swings in the whole time: 10 a vibrato over 0.4 seconds gives 2. At least half a
        // swing is left, so that even a very short punch swells once and comes back.
        var swings = MathF.Max(vibrato * seconds / 2, 0.5f);
        // Linear, because Swung shapes the course itself: another easing would space the swings
        // unevenly.
        return Stage.Current.Tweens.Value(
            () => transform.LocalScale, default, seconds, Swung, value => transform.LocalScale = value)
            .Eased(Ease.Linear).On(transform);

        // The swings fade with the share that is left. With one swing, a share of 0.25 adds 0.75
        // of the amount, and 0.75 takes away 0.25 of it, times the elasticity; at 0 it never
        // swings to the other side.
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
}
