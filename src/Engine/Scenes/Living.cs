namespace Fletchwise.Engine.Scenes;

/// <summary>
/// What a scene can hold and destroy. C#'s own null tests don't see a destroyed one: ask <see cref="Life.Exists"/>.
/// </summary>
public abstract class Living
{
    private static int lastId;

    /// <summary>Constant and unique for the run, among templates too.</summary>
    public int Id { get; } = NewId();

    /// <summary>True from the call that destroys it, though its last hooks run at the end of the frame.</summary>
    public bool IsDestroyed { get; internal set; }

    internal static int NewId() => Interlocked.Increment(ref lastId);
}
