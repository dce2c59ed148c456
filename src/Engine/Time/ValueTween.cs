/*
 * Moves a value over time: each Play adds the seconds it gets, eases the elapsed share and hands
 * the blend of from and end to set.
 */
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>Carries one value from where it is when its turn comes to another.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> start;
    private readonly Func<T, T, float, T> between;
    private readonly Action<T> set;
    private readonly T end;
    private readonly float duration;
    private Func<float, float> ease = Ease.OutQuad;
    private float elapsed;
    private bool hasStart;
    private T from;

    internal ValueTween(Func<T> start, T end, float seconds, Func<T, T, float, T> between, Action<T> set)
    {
        (this.start, this.end, this.between, this.set) = (start, end, between, set);
        duration = seconds;
        from = end;
    }

    public ValueTween<T> Eased(Func<float, float> ease)
    {
        this.ease = ease;
        return this;
    }

    public override ValueTween<T> On(Living target)
    {
        base.On(target);
        return this;
    }

    private protected override float Play(float seconds)
    {
        if (!hasStart)
        {
            // Read at the first Play, not at construction, so changes made before its turn count.
            hasStart = true;
            from = start();
        }

        elapsed += seconds;
        // A duration of 0 skips the division and lands on the end at once.
        if (elapsed < duration)
        {
            set(between(from, end, ease(elapsed / duration)));
            return -1;
        }

        set(between(from, end, ease(1)));
        // Time left over: 0.75 elapsed of 0.5 gives 0.25, while -1 means still running.
        return elapsed - duration;
    }

    /// <summary>
    /// hasStart and from stay, so a replay begins at the value first read.
    /// </summary>
    private protected override void Rewind() => elapsed = 0;
}
