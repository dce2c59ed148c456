namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The numbers of one run, in the order in which the drill lists them.</summary>
public sealed class TrainResultData
{
    private readonly OrderedDictionary<MetricsType, MetricsData> metricsDic = [];

    public TrainResultData(IReadOnlyList<MetricsInfo> metricsInfo) => InitTrainResultData(metricsInfo);

    public IReadOnlyDictionary<MetricsType, MetricsData> Metrics => metricsDic;

    public void InitTrainResultData(IReadOnlyList<MetricsInfo> metricsInfo)
    {
        metricsDic.Clear();
        foreach (var (type, stages) in metricsInfo)
            metricsDic.TryAdd(type, new MetricsData
            {
                typeNameID = MetricsTypeConfig.Table.GetMetricsTypeNameID(type), StageValues = stages,
                valueType = MetricsTypeConfig.Table.GetValueTypeByMetricsType(type),
            });
    }

    /// <returns>false: the drill doesn't list it</returns>
    public bool SetMetricsDataValue(MetricsType type, double value)
    {
        if (GetMetrics(type) is not { } metrics) return false;
        metrics.value = value;
        return true;
    }

    /// <returns>null: the drill doesn't list it</returns>
    public MetricsData? GetMetrics(MetricsType type) => metricsDic.GetValueOrDefault(type);

    public void ResetMetricsDataValue()
    {
        foreach (var (_, metrics) in metricsDic) metrics.value = 0;
    }
}
