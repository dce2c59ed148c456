using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A round of the drill was played.</summary>
public sealed class ExecutingTrainEventData : BaseEventData
{
    public required int maxNumber { get; init; }

    /// <summary>Still to be played.</summary>
    public required int currentNumber { get; init; }
}
