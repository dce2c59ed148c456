namespace Fletchwise.Games.Simulator.Kit;

/// <summary>One who listens.</summary>
internal sealed class EventInfo(EventHandler action, int time)
{
    public EventHandler action { get; } = action;

    /// <summary>How many events he still hears.</summary>
    public int time { get; set; } = time;
}
