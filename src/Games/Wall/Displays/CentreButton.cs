using Fletchwise.App.Sound;
using Fletchwise.App.Widgets;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Displays;

/// <summary>For a player whose aim has drifted: he aims at the middle, and that is straight ahead from then on.</summary>
internal sealed class CentreButton : Section
{
    private readonly ToolButton button = new() { Icon = Icons.Recenter };
    private LongPressMonitor? press; // null: only sensor bows wake the pointer here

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

    protected override void OnStarted()
    {
        button.Clicked = Click;
        if (!AimHandler.bRuning9Axis()) return;
        press = button.GameObject.Add(new LongPressMonitor());
        press.onLongPress += static () =>
        {
            AudioMgr.ins.PlayBtn();
            SB_EventSystem.ins?.AwakenSimulateMouse();
        };
    }

    private void Click()
    {
        // A long press has woken the pointer instead.
        if (press is not { isLongPress: true }) Clicked();
    }
}
