/*
 * Puts a whole screen together from the elements of the interface, with texts given by key. Both
 * public builders call the private Build, which makes the dialog and the list, then the page that
 * contains them, and last the buttons of the dialog. The one state that changes here is IsVisible
 * of the dialog: going back on the page shows it, and either of its buttons hides it.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>A whole screen: a page with a menu, a list that scrolls, and a dialog that asks.</summary>
internal static class ScreenPage
{
    /// <summary>
    /// Starts with the dialog hidden, until Back of the page shows it.
    /// </summary>
    public static GameObject Build() => Build(asks: false);

    /// <summary>
    /// The same screen with the dialog open from the start; nothing else differs.
    /// </summary>
    public static GameObject BuildAsking() => Build(asks: true);

    private static GameObject Build(bool asks)
    {
        // Made before the page because the page's Back refers to it as well as the area that holds
        // it. Its buttons are added further down.
        var dialog = new Dialog
        {
            IsVisible = asks,
            Children =
            [
                new Heading { Key = "me_askSave" },
                new Body { Key = "Connect_Tip_Infrared", Tone = Tone.Soft },
                new Space { Height = 12 },
            ],
        };
        // Range takes a start and a count, so the friends are numbered from 1 to 12.
        var list = new Scroll
        {
            Share = 1,
            Children = [.. Enumerable.Range(1, 12).Select(Friend)],
        };
        // The dialog is the last child of the area, after the page, so that it lies over the page.
        var page = Sheets.Make("Screen", new Area
        {
            Children =
            [
                new Page
                {
                    // Back does not leave the screen but asks first, by showing the same dialog
                    // object that stands in the area below.
                    Key = "home_settings", Back = () => dialog.IsVisible = true,
                    Tools =
                    [
                        new Chip
                        {
                            // The first argument is a string, so it keeps its decimal point
                            // whatever the culture; the second is a plain number.
                            Key = "home_best", Arguments = ["96.4", 30], Icon = Icons.Trophy, Tone = Tone.Gold, IsLarge = true,
                        },
                        new Tabs { Entries = ["home_friends", "home_ranking"] },
                    ],
                    Content = new Row
                    {
                        Spacing = 24, Stretches = true,
                        Children =
                        [
                            new Menu
                            {
                                Width = 332, Chosen = 1,
                                Entries =
                                [
                                    new("home_controller") { Icon = Icons.Wireless },
                                    new("home_guide") { Icon = Icons.Guide },
                                    new("home_friends") { Icon = Icons.Friends },
                                    new("home_ranking") { Icon = Icons.Ranking },
                                    new("agreement_privacy") { Icon = Icons.Lock },
                                    new("me_delete-account-c3") { Icon = Icons.SignOut, IsDanger = true },
                                ],
                            },
                            new Column
                            {
                                Share = 1,
                                Children =
                                [
                                    new Lines
                                    {
                                        // None of these controls has a handler, so a change stays
                                        // within the control. The slider gives whole numbers up to
                                        // 10 and starts at 3.
                                        Children =
                                        [
                                            Setting("game_crosshair", new Options { Entries = ["common_yes", "common_no"] }),
                                            Setting("result_time",
                                                new Slider { Max = 10, Value = 3, IsWhole = true, Width = 340 }),
                                            Setting("agreement_privacy", new Switch { IsOn = true }),
                                        ],
                                    },
                                    list,
                                ],
                            },
                        ],
                    },
                },
                dialog,
            ],
        }, Theme.Day);
        // Added when the page is already made, so the dialog has to take children that late. Both
        // buttons call Close: the dangerous one deletes nothing here.
        dialog.Add(new Row
        {
            IsEven = true,
            Children =
            [
                new Button { Key = "common_cancel", Clicked = Close },
                new DangerButton { Key = "me_delete-account-c3", Clicked = Close },
            ],
        });
        return page;

        // A local function may stand after the return. It captures `dialog`, so it hides the one
        // made by this call of Build and no other.
        void Close() => dialog.IsVisible = false;
    }

    /// <summary>
    /// Only the label gets a share of the row; the value comes with its own width, such as the 340
    /// of the slider.
    /// </summary>
    private static Row Setting(string key, Element value) => new() { Children = [new Strong { Key = key, Share = 1 }, value] };

    /// <summary>
    /// The number alone decides what differs between cards: the picture and the name through
    /// `role`, whether the face is online, and the argument of the soft line.
    /// </summary>
    private static Card Friend(int number)
    {
        // Pictures and names count from 1 to 6, so the number is shifted to 0 before the remainder
        // and back after it: 6 stays 6, 7 becomes 1 and 12 becomes 6. A plain number % 6 would
        // give 0 for 6 and 12.
        var role = (number - 1) % 6 + 1;
        return new Card
        {
            Padding = new Edges(24, 20),
            Children =
            [
                new Row
                {
                    // Friends 1 and 2 are online, the others not, so both kinds of face are in the
                    // list. The delete button has no handler and leaves the card in place.
                    Children =
                    [
                        new Face { Path = $"art/avatar-{role}", IsOnline = number < 3 },
                        new Column
                        {
                            Share = 1, Spacing = 0,
                            Children =
                            [
                                new Strong { Key = $"role_name_{role}" },
                                new Body { Key = "friend_offline-time_3", Arguments = [number], Tone = Tone.Soft },
                            ],
                        },
                        new IconButton { Icon = Icons.Delete },
                    ],
                },
            ],
        };
    }
}
