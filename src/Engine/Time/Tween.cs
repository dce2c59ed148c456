using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>
/// Something that unfolds over time. It starts by itself in the next frame, unless it becomes a step
/// of a <see cref="Storyboard"/>.
/// </summary>
public abstract class Tween : IOperation
{
    private int repeatsLeft;
    private Action? done;
    private bool isKilled;

    internal bool IsStep { get; set; }

    internal long SinceFrame { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>Goes by real time, also while the game stands still.</summary>
    internal bool IsUnscaled { get; private set; }

    // null: it belongs to nobody and survives scene changes
    internal Living? Target { get; private set; }

    /// <summary>Ends silently when this thing is destroyed.</summary>
    public virtual Tween On(Living target)
    {
        Target = target;
        return this;
    }

    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// <param name="times">how often it plays in all; -1: without end</param>
    public Tween Repeat(int times = -1)
    {
        repeatsLeft = times < 0 ? -1 : times - 1;
        return this;
    }

    public Tween Then(Action call)
    {
        done += call;
        return this;
    }

    /// <summary>Stops where it is: no end values, no calls, not even when a call of its own asks for it.</summary>
    public void Kill() => IsDone = isKilled = true;

    /// <summary>Jumps to the end; the steps and calls that are left run in order.</summary>
    public void Complete()
    {
        if (IsDone) return;
        repeatsLeft = 0;
        Advance(float.PositiveInfinity);
    }

    /// <summary>Moves on and gives back the time that it did not need; less than 0 while it isn't done.</summary>
    internal float Advance(float seconds)
    {
        while (!IsDone)
        {
            if (Target is { IsDestroyed: true })
            {
                Kill();
                break;
            }

            var rest = Play(seconds);
            if (rest < 0 || IsDone) return -1;

            if (repeatsLeft != 0)
            {
                if (repeatsLeft > 0) repeatsLeft--;
                Rewind();
                // A step without length that never ends gets one round a frame.
                if (rest >= seconds) return -1;
                seconds = rest;
                continue;
            }

            IsDone = true;
            Finish();
            return rest;
        }

        return seconds;
    }

    /// <summary>Once more from the beginning, as a step of a storyboard that repeats.</summary>
    internal void Restart()
    {
        if (isKilled) return;
        IsDone = false;
        Rewind();
    }

    /// <summary>Gives back the time that it did not need; less than 0 while it isn't done.</summary>
    private protected abstract float Play(float seconds);

    private protected abstract void Rewind();

    private void Finish()
    {
        foreach (var call in Delegate.EnumerateInvocationList(done))
        {
            if (isKilled) return;
            call.Tell();
        }
    }
}
