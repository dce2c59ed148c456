using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A number of a run, with its name.</summary>
internal sealed class MetricsItem : Section
{
    private readonly MetricsType type;
    private readonly MetricsData metric;

    public MetricsItem(MetricsType type, MetricsData metric)
    {
        (this.type, this.metric) = (type, metric);
        Share = 1;
    }

    protected override Element Build() => new Row
    {
        Spacing = 18,
        Children =
        [
            new Symbol { Icon = MetricsWords.SignOf(type), Tone = Tone.Soft },
            new Strong { Name = "MetricsTypeText", Key = metric.typeNameID, Share = 1, Wraps = false, Align = Alignment.MiddleLeft },
            type == MetricsType.Score
                ? new Title { Name = "ValueText", Text = MetricsWords.Of(metric), Tone = Tone.Gold, Wraps = false }
                : new Heading { Name = "ValueText", Text = MetricsWords.Of(metric), Wraps = false },
        ],
    };
}
