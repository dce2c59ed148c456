using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A round went into the chamber, or the last one out of it.</summary>
public sealed class ChamberStateEventData : BaseEventData
{
    public required bool IsChambered { get; init; }
}
