/*
 * Turns measured numbers into text and picks a sign for each kind of number. Both writers give
 * "N/A" for what is not finite, and neither depends on the culture of the device.
 */
using System.Globalization;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Ui.Look;
using ValueType = Fletchwise.Games.Simulator.Drills.Data.ValueType;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>How the numbers of a run are written.</summary>
internal static class MetricsWords
{
    // While the aim is followed, they change many times a second.
    private static readonly string[] percents
        = [.. Enumerable.Range(0, 101).Select(static percent => string.Create(CultureInfo.InvariantCulture, $"{percent}%"))];

    /// <summary>
    /// The order matters: the first arm catches NaN and the infinities, whatever the value type,
    /// before the last arm could write them out.
    /// </summary>
    public static string Of(MetricsData metrics) => metrics switch
    {
        { value: var value } when !double.IsFinite(value) => "N/A",
        { valueType: ValueType.Percentage } => Percent(metrics.value),
        _ => metrics.value.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>
    /// Takes a share, not a percentage: 0.125 becomes 12.5 and, rounded away from zero, "13%". The
    /// clamp keeps the index within the 101 ready texts, so 1.3 gives "100%" and -0.2 gives "0%".
    /// </summary>
    public static string Percent(double share)
        => double.IsFinite(share)
            ? percents[(int)Math.Clamp(Math.Round(100 * share, MidpointRounding.AwayFromZero), 0, 100)]
            : "N/A";

    /// <summary>
    /// Types not listed get the crosshair, so a new one needs no entry here.
    /// </summary>
    public static Icon SignOf(MetricsType type) => type switch
    {
        MetricsType.Score => Icons.Trophy,
        MetricsType.Precision or MetricsType.ShotGrouping or MetricsType.Headshots => Icons.Target,
        MetricsType.ReactionTime or MetricsType.TimeToKill or MetricsType.DetctionTime => Icons.Timer,
        MetricsType.ReloadTime or MetricsType.ShotsPerKill => Icons.Magazine,
        MetricsType.Kill_Sec => Icons.Speed,
        MetricsType.DeactionAccurancy or MetricsType.VisualMemory => Icons.Eye,
        MetricsType.FalseAlarms => Icons.Warning,
        _ => Icons.Crosshair,
    };
}
