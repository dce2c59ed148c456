/*
 * Pairs the sign and the name of a kind of number, without a value. Both are looked up from the
 * type alone, so it can be shown before there is any run to report.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A number that a drill will report.</summary>
internal sealed class MetricsName(MetricsType type) : Section
{
    protected override Element Build() => new Row
    {
        Spacing = 10,
        Children =
        [
            new Symbol { Icon = MetricsWords.SignOf(type), Size = 26, Tone = Tone.Soft },
            new Body { Key = MetricsTypeConfig.Table.GetMetricsTypeNameID(type), Tone = Tone.Soft, Wraps = false, Share = 1 },
        ],
    };
}
