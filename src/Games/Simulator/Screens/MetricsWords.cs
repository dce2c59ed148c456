using System.Globalization;
using Fletchwise.Games.Simulator.Drills.Data;
using ValueType = Fletchwise.Games.Simulator.Drills.Data.ValueType;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>How the numbers of a run are written.</summary>
internal static class MetricsWords
{
    public static string Of(MetricsData metrics) => metrics switch
    {
        { value: var value } when !double.IsFinite(value) => "N/A",
        { valueType: ValueType.Percentage } => Percent(metrics.value),
        _ => metrics.value.ToString(CultureInfo.InvariantCulture),
    };

    public static string Percent(double share) => share.ToString("0%", CultureInfo.InvariantCulture);
}
