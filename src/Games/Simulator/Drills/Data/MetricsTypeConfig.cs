/*
 * Links each MetricsType to the text key of its name and to the ValueType of its number. Table is
 * the shared instance and has one row for each member of the enum. Both lookups search the rows by
 * type and fall back to an empty name or ValueType.Default when none matches, so a missing row
 * raises no error.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>How the numbers of results are called and written.</summary>
public sealed class MetricsTypeConfig
{
    /// <summary>What all drills use.</summary>
    public static MetricsTypeConfig Table { get; } = new()
    {
        metrics =
        [
            new(MetricsType.Score, "metric_score"),
            new(MetricsType.ReactionTime, "metric_reaction-time"),
            new(MetricsType.DeactionAccurancy, "metric_decisions", ValueType.Percentage),
            new(MetricsType.Target, "metric_targets"),
            new(MetricsType.Hits, "metric_hits"),
            new(MetricsType.Misses, "metric_misses"),
            new(MetricsType.MatchHit, "metric_match-hits"),
            new(MetricsType.MatchWait, "metric_match-wait"),
            new(MetricsType.KillTotal, "metric_kills"),
            new(MetricsType.Headshots, "metric_headshots"),
            new(MetricsType.TimeToKill, "metric_time-to-kill"),
            new(MetricsType.FalseAlarms, "metric_false-alarms"),
            new(MetricsType.DetctionTime, "metric_detection-time"),
            new(MetricsType.Kill_Sec, "metric_kills-per-second"),
            new(MetricsType.Precision, "metric_precision", ValueType.Percentage),
            new(MetricsType.AverageTimeOnTarget, "metric_time-on-target"),
            new(MetricsType.TrackingAccurancy, "metric_tracking", ValueType.Percentage),
            new(MetricsType.AverageTimeOffTarget, "metric_time-off-target"),
            new(MetricsType.MaxTimeOnTarget, "metric_longest-on-target"),
            new(MetricsType.MaxTimeOffTarget, "metric_longest-off-target"),
            new(MetricsType.ShotsPerKill, "metric_shots-per-kill"),
            new(MetricsType.ShotGrouping, "metric_grouping"),
            new(MetricsType.ReloadTime, "metric_reload-time"),
            new(MetricsType.VisualMemory, "metric_memory"),
        ],
    };

    /// <summary>
    /// Without an initializer, each type gets a row with an empty name and the default ValueType.
    /// Setting metrics, as Table does, replaces this list whole and merges nothing.
    /// </summary>
    public IReadOnlyList<MetricsTypeInfo> metrics { get; init; } = Array.ConvertAll(
        Enum.GetValues<MetricsType>(), static type => new MetricsTypeInfo(type));

    /// <returns>empty: it has no name</returns>
    public string GetMetricsTypeNameID(MetricsType type) => metrics.LastOrDefault(info => info.type == type)?.nameID ?? "";

    /// <summary>
    /// Keep one row per type: this takes the first match, while the name lookup takes the last.
    /// Precision gives Percentage, and Hits, whose row names no ValueType, gives Default.
    /// </summary>
    public ValueType GetValueTypeByMetricsType(MetricsType type)
        => metrics.FirstOrDefault(info => info.type == type)?.valueType ?? ValueType.Default;
}
