using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A number of the run has changed. The record is used again for the next one.</summary>
public sealed class TrainResultEventData : BaseEventData
{
    public MetricsType type { get; set; }
    public double value { get; set; }
}
