using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Network;

/// <summary>What a server answers, once it has. A sequence can wait for it.</summary>
public sealed class Reply : IOperation
{
    private readonly CancellationTokenSource stop = new();
    private volatile bool isDone;

    public bool IsDone => isDone;

    /// <summary>The connection was made, the server didn't refuse, and all of the answer came.</summary>
    public bool IsSuccess => IsDone && Failure is null;

    /// <summary>0: there was no answer</summary>
    public int Status { get; internal set; }

    /// <summary>Also what a server says that refuses.</summary>
    public string Text { get; internal set; } = "";

    /// <summary>null: no picture was asked for, or none came</summary>
    public Texture? Texture { get; internal set; }

    /// <summary>What went wrong, for the log; null: nothing</summary>
    public string? Failure { get; internal set; }

    /// <summary>Nobody waits for it any more.</summary>
    public void Cancel() => stop.Cancel();

    internal CancellationToken Stopped => stop.Token;

    internal void End() => isDone = true;
}
