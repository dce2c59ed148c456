using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>Runs sequences: storyboards that pause between their lines.</summary>
public sealed class Routines
{
    private readonly List<Routine> running = [];
    private readonly Clock clock;
    private readonly Log log;

    internal Routines(Clock clock, Log log)
    {
        this.clock = clock;
        this.log = log;
    }

    /// <summary>How many go on. A number that grows without end is a leak.</summary>
    public int Count => running.Count;

    /// <summary>Everything up to the first wait runs inside this call.</summary>
    /// <param name="owner">null: it belongs to nobody and survives scene changes</param>
    public Routine Start(IEnumerator<Wait> sequence, Component? owner = null)
    {
        if (owner is not null) owner.HasRoutines = true;
        var routine = new Routine(this, sequence, owner);
        running.Add(routine);
        Move(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner == owner)
                running[i].Stop();
    }

    internal void Run() => Run(endOfFrame: false);

    internal void RunEndOfFrame()
    {
        Run(endOfFrame: true);
        running.RemoveAll(static routine => routine.IsDone);
    }

    internal void End(Routine routine)
    {
        try { routine.Sequence.Dispose(); }
        catch (Exception exception) { log.Error("The end of a sequence failed", exception); }
    }

    private void Run(bool endOfFrame)
    {
        // What starts on the way has had its first part already.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.IsDone || routine.IsMoving) continue;

            if (routine.Owner is { } owner && (owner.IsDestroyed || !owner.GameObject.IsActive)) routine.Stop();
            else if (IsDue(routine, endOfFrame)) Move(routine);
        }
    }

    private bool IsDue(Routine routine, bool endOfFrame)
    {
        var wait = routine.Sequence.Current;
        if (wait.Until == Wait.Kind.EndOfFrame || endOfFrame) return wait.Until == Wait.Kind.EndOfFrame && endOfFrame;
        if (clock.FrameCount == routine.SinceFrame) return false;

        try
        {
            return wait.Until switch
            {
                Wait.Kind.GameSeconds => clock.GameSeconds >= routine.DueSeconds,
                Wait.Kind.RealSeconds => clock.RealSeconds >= routine.DueSeconds,
                Wait.Kind.Condition => ((Func<bool>)wait.What!)(),
                Wait.Kind.Operation => ((IOperation)wait.What!).IsDone,
                _ => true,
            };
        }
        catch (Exception exception)
        {
            log.Error("The condition of a sequence failed", exception);
            routine.Stop();
            return false;
        }
    }

    private void Move(Routine routine)
    {
        routine.IsMoving = true;
        var goesOn = false;
        try { goesOn = routine.Sequence.MoveNext(); }
        catch (Exception exception) { log.Error("A sequence failed", exception); }
        routine.IsMoving = false;

        if (!goesOn || routine.IsDone)
        {
            routine.Finish();
            End(routine);
            return;
        }

        // Times are sums of frames: a hair of tolerance keeps a wait from taking one frame too many.
        var wait = routine.Sequence.Current;
        routine.SinceFrame = clock.FrameCount;
        routine.DueSeconds = wait.Length - 1e-6 + (wait.Until == Wait.Kind.RealSeconds ? clock.RealSeconds : clock.GameSeconds);
    }
}
