/*
 * Lists the kinds of numbers for results; a new member also needs a row in
 * MetricsTypeConfig.Table, or its name comes back empty.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What drills measure.</summary>
public enum MetricsType
{
    Score, ReactionTime, DeactionAccurancy, Target, Hits, Misses, MatchHit, MatchWait, KillTotal, Headshots, TimeToKill,
    FalseAlarms, DetctionTime, Kill_Sec, Precision, AverageTimeOnTarget, TrackingAccurancy, AverageTimeOffTarget,
    MaxTimeOnTarget, MaxTimeOffTarget, ShotsPerKill, ShotGrouping, ReloadTime, VisualMemory,
}
