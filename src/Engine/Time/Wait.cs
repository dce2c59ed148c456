/*
 * Describes a pause as a kind with, depending on that kind, a length in seconds or an object to
 * wait for.
 */
namespace Fletchwise.Engine.Time;

/// <summary>What a sequence yields: how long it pauses.</summary>
public readonly struct Wait
{
    private Wait(Kind kind, double seconds = 0, object? what = null)
    {
        Until = kind;
        Length = seconds;
        What = what;
    }

    public static Wait NextFrame => default;

    /// <summary>Until this frame is drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>
    /// NextFrame must stay first: default(Wait) carries the value 0, and the NextFrame property
    /// relies on that.
    /// </summary>
    internal enum Kind { NextFrame, EndOfFrame, GameSeconds, RealSeconds, Condition, Operation }

    internal Kind Until { get; }
    internal double Length { get; }
    /// <summary>
    /// The operation for Operation, the delegate for Condition, otherwise null.
    /// </summary>
    internal object? What { get; }

    /// <summary>Game time: stands still when the game does.</summary>
    public static Wait Seconds(double seconds) => new(Kind.GameSeconds, seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    public static Wait For(IOperation operation) => new(Kind.Operation, 0, operation);

    public static Wait For(Func<bool> condition) => new(Kind.Condition, 0, condition);

    /// <summary>
    /// Lets a sequence yield a routine as it is, waiting for it as an operation.
    /// </summary>
    public static implicit operator Wait(Routine routine) => For(routine);

    public static implicit operator Wait(Tween tween) => For(tween);
}
