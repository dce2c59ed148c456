namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>A number of one run.</summary>
public sealed class MetricsData
{
    /// <summary>The key of its name.</summary>
    public required string typeNameID { get; init; }

    /// <summary>Not a number, or without end, where there was nothing to divide by.</summary>
    public double value { get; set; }

    /// <summary>From the worst to the best; they fall where less is better.</summary>
    public required IReadOnlyList<float> StageValues { get; init; }

    public required ValueType valueType { get; init; }
}
