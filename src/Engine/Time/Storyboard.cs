/*
 * Plays its steps group by group: Next opens a group, With joins the latest. Play advances the
 * current group until each of its steps is done, then hands the time left over to the next group
 * within the same call, so short steps don't cost a frame each.
 */
namespace Fletchwise.Engine.Time;

/// <summary>Tweens and calls one after another, or together.</summary>
public sealed class Storyboard : Tween
{
    private readonly List<Tween> steps = [];
    private readonly List<int> groupOf = [];
    private int group;
    private int next;

    internal Storyboard() { }

    /// <summary>After all that stands before.</summary>
    public Storyboard Next(Tween step)
    {
        group++;
        return With(step);
    }

    public Storyboard Next(Action call) => Next(new Pause(0).Then(call));

    /// <summary>Together with the step before.</summary>
    public Storyboard With(Tween step)
    {
        // From here on Tweens passes it over, and only this storyboard advances it.
        step.IsStep = true;
        steps.Add(step);
        groupOf.Add(group);
        return this;
    }

    public Storyboard Wait(float seconds) => Next(new Pause(seconds));

    private protected override float Play(float seconds)
    {
        while (next < steps.Count)
        {
            var current = groupOf[next];
            var rest = float.PositiveInfinity;
            var isDone = true;
            var end = next;
            for (; end < steps.Count && groupOf[end] == current; end++)
            {
                if (steps[end].IsDone) continue;
                var left = steps[end].Advance(seconds);
                // A call of that step may have ended this storyboard.
                if (IsDone) return -1;
                if (left < 0 && !steps[end].IsDone) isDone = false;
                else rest = MathF.Min(rest, MathF.Max(left, 0));
            }

            if (!isDone) return -1;
            next = end;
            // The slowest step decides: leftovers of 0.005 and 0.012 pass on 0.005. Where all
            // steps were done before, the time stays whole.
            if (float.IsFinite(rest) || float.IsInfinity(seconds)) seconds = rest;
        }

        return MathF.Max(seconds, 0);
    }

    private protected override void Rewind()
    {
        next = 0;
        // Play skips steps that are done, so each has to be reopened; killed ones stay done.
        foreach (var step in steps) step.Restart();
    }
}
