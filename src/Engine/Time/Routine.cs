using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>A running sequence: the handle that stops it.</summary>
public sealed class Routine : IOperation
{
    private readonly Routines routines;

    internal Routine(Routines routines, IEnumerator<Wait> sequence, Component? owner)
    {
        this.routines = routines;
        Sequence = sequence;
        Owner = owner;
    }

    public bool IsDone { get; private set; }

    internal IEnumerator<Wait> Sequence { get; }

    // null: it belongs to nobody and survives scene changes
    internal Component? Owner { get; }

    internal bool IsMoving { get; set; }
    internal long SinceFrame { get; set; }
    internal double DueSeconds { get; set; }

    /// <summary>Ends it where it waits; its finally blocks run.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;

        // A sequence that stops itself is still running: it is disposed of when it comes back.
        if (!IsMoving) routines.End(this);
    }

    internal void Finish() => IsDone = true;
}
