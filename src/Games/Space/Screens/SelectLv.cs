/*
 * Offers a button for each level from 1 to MaxLevel, which goes through ButtonEvent.SelectScene to
 * the game's Load. While it is enabled it holds the clock and an open locker, and OnDisabled gives
 * both back.
 */
using System.Globalization;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Widgets;

namespace HyperspaceGame;

/// <summary>Leads straight into a level. Meanwhile the one that runs stands still.</summary>
public sealed class SelectLv : Popup
{
    protected override Dialog Build() => new()
    {
        Width = 420, Spacing = 14,
        Children =
        [
            .. Enumerable.Range(1, GeneratingTarget.MaxLevel).Select(level => new Button
            {
                Name = $"Level{level}", Icon = Icons.Planet, Clicked = () => ButtonEvent.SelectScene(level),
                Text = string.Format(CultureInfo.InvariantCulture, TextAutoLanguage2.GetTextByKey("hunt_level"), level),
            }),
            new QuietButton { Key = "common_back", Clicked = Close },
        ],
    };

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Hold and Release, like AddOpenLocker and RemoveOpenLocker, go by this same object, so
        // each call here needs its partner in OnDisabled.
        Clock.Hold(this);
        SimulateMouseController.ins?.AddOpenLocker(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clock.Release(this);
        SimulateMouseController.ins?.RemoveOpenLocker(this);
    }
}
