/*
 * Lists the tweens that go by themselves and advances them by the clock's frame time, scaled or
 * real. What is made here passes through Begin, which notes the current frame and lists it at
 * once, so no call is needed to start it. One that becomes a step of a storyboard drops out of the
 * list at the end of Run.
 */
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>Makes and runs the tweens of a stage.</summary>
public sealed class Tweens
{
    private readonly List<Tween> running = [];
    private readonly Clock clock;
    private readonly Log log;

    internal Tweens(Clock clock, Log log)
    {
        this.clock = clock;
        this.log = log;
    }

    /// <summary>How many go on. A number that grows without end is a leak.</summary>
    public int Count => running.Count;

    /// <summary>Reads its start value when its turn comes.</summary>
    public ValueTween<T> Value<T>(Func<T> start, T end, float seconds, Func<T, T, float, T> between, Action<T> set)
        => Begin(new ValueTween<T>(start, end, seconds, between, set));

    public ValueTween<float> Number(float from, float to, float seconds, Action<float> set)
        => Value(() => from, to, seconds, static (a, b, share) => a + (b - a) * share, set);

    /// <summary>
    /// Rounds to the nearest, halves to the even number: halfway from 0 to 5 gives 2.
    /// </summary>
    public ValueTween<int> Whole(int from, int to, float seconds, Action<int> set)
        => Value(() => from, to, seconds, static (a, b, share) => (int)MathF.Round(a + (b - a) * share), set);

    /// <summary>Calls after some game time; <see cref="Tween.Unscaled"/> makes it real time.</summary>
    public Tween After(float seconds, Action call) => Begin(new Pause(seconds)).Then(call);

    public Storyboard Storyboard() => Begin(new Storyboard());

    internal void Run()
    {
        // Calls may begin new tweens during the loop: these are added behind the count and wait
        // for a later run.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.IsStep || tween.IsDone || tween.SinceFrame == clock.FrameCount) continue;
            // Even with no time passing, a tween without length would end, so all are held back
            // while the game stands still. Those whose target is destroyed go on to Advance, which
            // kills them, so they don't pile up.
            if (!tween.IsUnscaled && clock.Scale == 0 && tween.Target is not { IsDestroyed: true }) continue;

            try { tween.Advance(tween.IsUnscaled ? clock.UnscaledFrameSeconds : clock.FrameSeconds); }
            catch (Exception exception)
            {
                // Only the tween that failed ends; the others still get their turn.
                log.Error("A tween failed", exception);
                tween.Kill();
            }
        }

        running.RemoveAll(static tween => tween.IsStep || tween.IsDone);
    }

    private T Begin<T>(T tween) where T : Tween
    {
        tween.SinceFrame = clock.FrameCount;
        running.Add(tween);
        return tween;
    }
}
