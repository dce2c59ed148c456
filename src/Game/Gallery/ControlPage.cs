/*
 * Lays out the controls of the Ui namespaces in three columns, under the day or the night theme,
 * with their states set by hand so that they can be seen side by side. Build makes the whole
 * sheet, and Line puts small elements next to one another. The alias for Slider is needed because
 * the engine's namespaces have a Slider too, which CanvasShow uses.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Slider = Fletchwise.Ui.Controls.Slider;

namespace Fletchwise.Game.Gallery;

/// <summary>What is switched, chosen, moved and filled in, and the small signs beside it.</summary>
internal static class ControlPage
{
    public static GameObject BuildDay() => Build(Theme.Day);

    public static GameObject BuildNight() => Build(Theme.Night);

    /// <summary>
    /// The left column is as wide as its contents, the right one is 300 wide, and the middle one,
    /// with Share = 1, takes what is left. A wider control at the left therefore narrows the text
    /// fields.
    /// </summary>
    private static GameObject Build(Theme theme)
    {
        // Kept in a variable because the badge is set on it after the page is made. Two entries
        // are plain text keys, the third has an icon and no key.
        var tabs = new Tabs { Entries = ["home_friends", "home_ranking", new() { Icon = Icons.Search }] };
        var page = Sheets.Make("Controls", new Area
        {
            Children =
            [
                new Backdrop(),
                new Row
                {
                    Place = Place.Filling(new Edges(48, 28)), Spacing = 40, Align = Alignment.MiddleCenter,
                    Children =
                    [
                        new Column
                        {
                            // Holds what is switched or chosen. Options and tool switches are
                            // given a choice from the start, so that the chosen look stands beside
                            // the other.
                            Align = Alignment.UpperLeft, Spacing = 24,
                            Children =
                            [
                                new Row
                                {
                                    // IsOff is not the opposite of IsOn: the second switch is
                                    // merely not switched on, while the third is out of use. The
                                    // same word puts the last text field out of use. The field
                                    // above that one shows a fault because FaultKey is given; its
                                    // four characters go with a message that asks for at least
                                    // six, but nothing here counts them.
                                    Spacing = 28,
                                    Children = [new Switch { IsOn = true }, new Switch(), new Switch { IsOff = true }],
                                },
                                new TickBox { Key = "agreement_user", IsOn = true },
                                new TickBox { Key = "agreement_privacy" },
                                new Options { Entries = ["common_yes", "common_no", "common_again"], Chosen = 1 },
                                tabs,
                                Line(new ToolButton { Icon = Icons.Back }, new ToolSwitch { Icon = Icons.Speed, IsOn = true },
                                    new ToolSwitch { Icon = Icons.Scope }),
                            ],
                        },
                        new Column
                        {
                            Share = 1, Spacing = 12,
                            Children =
                            [
                                new TextField { HintKey = "请输入账号", Icon = Icons.User },
                                new TextField { HintKey = "请输入账号", Icon = Icons.User, Text = "robin" },
                                new TextField
                                {
                                    HintKey = "请输入密码", Icon = Icons.Lock, Text = "1234", Kind = InputKind.Password,
                                    FaultKey = "密码长度至少6位",
                                },
                                new TextField { HintKey = "请输入账号", Icon = Icons.Phone, IsOff = true },
                            ],
                        },
                        new Column
                        {
                            Width = 300, Spacing = 26,
                            Children =
                            [
                                new Slider { Max = 10, Value = 4.5f },
                                new Slider { Max = 10, Value = 10, IsWhole = true },
                                new Progress { Done = 0.62f },
                                Line(new Battery { Percent = 100 }, new Battery { Percent = 55 }, new Battery { Percent = 28 },
                                    new Battery { Percent = 10 }),
                                Line(new Chip { Key = "Connect_BLE_Connected", Icon = Icons.Check, Tone = Tone.Green },
                                    new PlayerMark { Player = 1 }, new PlayerMark { Player = 2 }),
                                Line(new Chip { Key = "time-limit_best", Icon = Icons.Trophy, Tone = Tone.Gold }, new Battery(),
                                    new Battery { Percent = 82, HasNumber = true }),
                            ],
                        },
                    ],
                },
            ],
        }, theme);
        // Comes after Sheets.Make, when tabs already has its place in the page, and acts on that
        // same instance.
        tabs.SetBadge(1, 2);
        return page;
    }

    /// <summary>
    /// Spaces its children by 14, closer than the columns' own rows of controls, so that small
    /// signs read as one group.
    /// </summary>
    private static Row Line(params Element[] children) => new() { Spacing = 14, Children = children };
}
