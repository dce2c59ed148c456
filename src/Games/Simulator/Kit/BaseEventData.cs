namespace Fletchwise.Games.Simulator.Kit;

/// <summary>What an event tells.</summary>
public abstract class AbstractEventData;

/// <inheritdoc/>
public class BaseEventData : AbstractEventData;
