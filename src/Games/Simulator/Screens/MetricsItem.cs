/*
 * Builds one line of a result: a sign, a name and a written value. The sign comes from the type,
 * while the name and the value come from the metric, so the caller must pass two that belong
 * together.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A number of a run, with its name.</summary>
internal sealed class MetricsItem : Section
{
    private readonly MetricsType type;
    private readonly MetricsData metric;
    /// <summary>
    /// The rule above the line is built in either case and only hidden for the first, so that lines
    /// are parted from each other but nothing stands above the top one.
    /// </summary>
    private readonly bool isFirst;

    public MetricsItem(MetricsType type, MetricsData metric, bool isFirst)
    {
        (this.type, this.metric, this.isFirst) = (type, metric, isFirst);
        Share = 1;
    }

    /// <summary>
    /// The values are read once, here; a later run needs a new item. Only the score gets the larger
    /// golden title.
    /// </summary>
    protected override Element Build() => new Column
    {
        Spacing = 0,
        Children =
        [
            new Rule { IsVisible = !isFirst },
            new Row
            {
                Spacing = 18, Share = 1,
                Children =
                [
                    new Symbol { Icon = MetricsWords.SignOf(type), Tone = Tone.Soft },
                    new Strong { Name = "MetricsTypeText", Key = metric.typeNameID, Share = 1, Wraps = false },
                    type == MetricsType.Score
                        ? new Title { Name = "ValueText", Text = MetricsWords.Of(metric), Tone = Tone.Gold, Wraps = false }
                        : new Heading { Name = "ValueText", Text = MetricsWords.Of(metric), Wraps = false },
                ],
            },
        ],
    };
}
