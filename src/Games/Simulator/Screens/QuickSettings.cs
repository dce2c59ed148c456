/*
 * Puts the tactical switch, the target colours and a way to all settings on one card. The values
 * live elsewhere, in VirtualMouse for the switch, so the owner calls Refresh whenever they may
 * have changed.
 */
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What players change between two drills.</summary>
internal sealed class QuickSettings : Section
{
    private readonly Switch tactical = new()
    {
        Name = "Tactical",
        Changed = static isOn =>
        {
            // The mode is stored before the view opens, so that view already finds it on.
            // Switching it off opens nothing.
            VirtualMouse.GetInstance().TacticalMode = isOn;
            if (isOn) UIManager.GetInstance().ShowUIView(nameof(TacticalModeSettingUIView));
        },
    };

    private readonly TargetColors colors = new();

    /// <summary>Shows what is set now.</summary>
    public void Refresh()
    {
        // Without notifying, since Changed would otherwise open the tactical settings each time a
        // mode that is on is merely shown.
        tactical.SetWithoutNotify(VirtualMouse.GetInstance().TacticalMode);
        colors.Refresh();
    }

    protected override Element Build() => new Card
    {
        Spacing = 24, Padding = 36,
        Children =
        [
            new SettingLine
            {
                Icon = Icons.CrosshairOff, Key = "lab_tactical", DetailKey = "lab_tactical-about", Control = tactical,
            },
            new Rule(),
            new SettingLine { Icon = Icons.Target, Key = "lab_target-color", Control = colors },
            new Rule(),
            new SettingLine
            {
                Icon = Icons.Settings, Key = "lab_all-settings",
                Control = new IconButton
                {
                    Icon = Icons.Next, Clicked = static () => UIManager.GetInstance().ShowUIView(nameof(SettingUIView)),
                },
            },
        ],
    };
}
