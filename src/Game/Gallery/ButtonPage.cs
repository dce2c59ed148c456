/*
 * Draws a table of push buttons, a row to a kind and a column to a state, under the day or the
 * night theme. Build stacks the rows in the middle of the sheet over a backdrop, and States turns
 * a factory into one such row.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>Every button in its five states: at rest, aimed at, shot, off and busy.</summary>
internal static class ButtonPage
{
    public static GameObject BuildDay() => Build(Theme.Day);

    public static GameObject BuildNight() => Build(Theme.Night);

    private static GameObject Build(Theme theme) => Sheets.Make("Buttons", new Area
    {
        Children =
        [
            new Backdrop(),
            new Column
            {
                Place = Place.At(Alignment.MiddleCenter), Spacing = 26,
                Children =
                [
                    States(static () => new PrimaryButton { Key = "common_start", Width = 170 }),
                    States(static () => new Button { Key = "home_online", Width = 170 }),
                    States(static () => new DangerButton { Key = "me_delete-account-c3", Width = 170 }),
                    States(static () => new QuietButton { Key = "common_cancel", Width = 170 }),
                    States(static () => new IconButton { Icon = Icons.Settings }),
                ],
            },
        ],
    }, theme);

    /// <summary>
    /// Takes a factory and not a button, since the row needs five separate elements. Cells are 220
    /// wide whatever stands in them, so the states line up from row to row.
    /// </summary>
    private static Row States(Func<PushButton> make)
    {
        var (off, busy) = (make(), make());
        // Off and busy are set on the button itself, while aimed at and shot come from the Posed
        // around it.
        off.IsOff = busy.IsBusy = true;
        Element[] states = [make(), new Posed(make(), isPressed: false), new Posed(make(), isPressed: true), off, busy];
        return new Row
        {
            Spacing = 0,
            Children =
            [
                .. states.Select(static state => new Column { Width = 220, Align = Alignment.MiddleCenter, Children = [state] }),
            ],
        };
    }
}
