using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What can be set, and the control that sets it on the right.</summary>
internal sealed class SettingLine : Section
{
    private const float LeastUnits = 84;

    public required Icon Icon { get; init; }

    public required string Key { get; init; }

    /// <summary>null: its name says it all</summary>
    public string? DetailKey { get; init; }

    public required Element Control { get; init; }

    protected override Element Build() => new Row
    {
        Height = DetailKey is null ? LeastUnits : null, Spacing = 24,
        Children =
        [
            new Symbol { Icon = Icon, Size = 36, Tone = Tone.Soft },
            new Column
            {
                Share = 1, Spacing = 4,
                Children = DetailKey is null
                    ? [new Strong { Key = Key }]
                    : [new Strong { Key = Key }, new Body { Key = DetailKey, Tone = Tone.Soft }],
            },
            Control,
        ],
    };
}
