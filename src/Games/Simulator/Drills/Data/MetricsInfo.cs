namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>A number that a drill reports, and what is poor, fair and perfect of it.</summary>
/// <param name="StageValues">from the worst to the best; they fall where less is better</param>
public sealed record MetricsInfo(MetricsType Type, params IReadOnlyList<float> StageValues);
