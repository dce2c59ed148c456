namespace ArclumeSDK.Linking;

/// <summary>One way to a controller. Whatever it tells, it tells on the game's thread.</summary>
internal abstract class Transport
{
    public required Action Connected { get; init; }

    /// <summary>The controller could not be reached, or the link was lost.</summary>
    public required Action Lost { get; init; }

    public required Action<ReadOnlySpan<byte>> Heard { get; init; }

    /// <summary>How many frames may hold the controller's address.</summary>
    public virtual int EarlyFrames => 500;

    /// <summary>What the link rests before the first letter.</summary>
    public virtual float LeadSeconds => 2.2f;

    /// <returns>false: nothing was begun</returns>
    public abstract bool Connect();

    /// <returns>false: it can't let go just now</returns>
    public abstract bool Disconnect();

    public abstract bool Write(ReadOnlySpan<byte> data);
}
