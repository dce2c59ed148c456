using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The magazine was taken out or put in.</summary>
public sealed class MagazineStateEventData : BaseEventData
{
    public required MagazineState state { get; init; }

    /// <summary>How many seconds it was out; 0: nobody knows.</summary>
    public float reloadedTime { get; init; }
}
