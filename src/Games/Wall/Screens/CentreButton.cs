using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>For a player whose aim has drifted: he aims at the middle, and that is straight ahead from then on.</summary>
internal sealed class CentreButton : Section
{
    private readonly ToolButton button = new() { Icon = Icons.Recenter };

    public required string Text { get; init; }

    public required Action Clicked { get; init; }

    protected override Element Build() => new Column
    {
        Spacing = 6, Align = Alignment.UpperCenter,
        Children =
        [
            button,
            new Glass
            {
                Name = "Label", Padding = new Edges(14, 2), Radius = 16, Children = [new Caption { Text = Text, Wraps = false }],
            },
        ],
    };

    protected override void OnStarted() => button.CentresWith(Clicked);
}
