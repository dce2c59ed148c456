/*
 * Shows on one sheet what screens say while they wait, ask, find nothing or finish. The left
 * column has a question, with a loading sign and an empty list under it; the right has a banner,
 * toasts, an invitation, and a countdown beside stars. Build makes the countdown and the stars
 * first, sets the page around them, and sets them going last. The other elements stay as they are
 * composed, and the buttons here do nothing when pressed.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>What screens say while they wait, when there is nothing, and when something is over.</summary>
internal static class StatePage
{
    /// <summary>
    /// The gallery calls this anew whenever it turns to the page. Everything is made inside and
    /// nothing is kept in fields, so the countdown begins at 20 each time.
    /// </summary>
    public static GameObject Build()
    {
        // The countdown and the stars have variables because they are needed twice: as children
        // deep in the page, and again after it is made. The other elements are written where they
        // stand, as nothing touches them later.
        var countdown = new Countdown();
        var stars = new Stars();
        // The backdrop is the first child, so that it lies behind the row. The row fills the area
        // within its edges, and its two columns have the same share, so neither is favoured.
        var page = Sheets.Make("States", new Area
        {
            Children =
            [
                new Backdrop(),
                new Row
                {
                    Place = Place.Filling(new Edges(48, 28)), Spacing = 24, Stretches = true,
                    Children =
                    [
                        new Column
                        {
                            // The question card states no share and the row under it has one, so
                            // it is the row that is meant to take the height left over. Its
                            // loading sign gets a Back that does nothing: the button can be seen,
                            // but pressing it leaves the page as it is.
                            Share = 1, Spacing = 24,
                            Children =
                            [
                                new Card
                                {
                                    // The same question as in the dialog of ScreenPage, with the
                                    // same keys for its heading and buttons, but in a plain card
                                    // that is part of the layout and cannot be closed. A change to
                                    // those keys has to be made in both places.
                                    Padding = 24, Spacing = 10, Align = Alignment.UpperCenter, IsHigh = true,
                                    Children =
                                    [
                                        new Heading { Key = "me_askSave" },
                                        new Body { Key = "Connect_Tip", Tone = Tone.Soft },
                                        new Row
                                        {
                                            IsEven = true,
                                            Children =
                                            [
                                                new Button { Key = "common_cancel" },
                                                new DangerButton { Key = "me_delete-account-c3" },
                                            ],
                                        },
                                    ],
                                },
                                new Row
                                {
                                    Spacing = 24, IsEven = true, Stretches = true, Share = 1,
                                    Children =
                                    [
                                        Middle(new Loading
                                        {
                                            ExcuseKey = "common_loading", BackKey = "common_back", Back = static () => { },
                                            Width = 200, Height = 200,
                                        }),
                                        Middle(new Empty
                                        {
                                            Icon = Icons.Friends, Key = "好友列表为空",
                                            Help = new PrimaryButton { Key = "home_online", Icon = Icons.Search, IsSmall = true },
                                        }),
                                    ],
                                },
                            ],
                        },
                        new Column
                        {
                            Share = 1, Spacing = 24,
                            Children =
                            [
                                new Banner { Key = "Connect_Tip" },
                                new Row
                                {
                                    Children =
                                    [
                                        new Toast { Key = "保存成功", Icon = Icons.Check, Tone = Tone.Green },
                                        new Toast { Key = "common_loading" },
                                    ],
                                },
                                new Card
                                {
                                    Padding = new Edges(22, 22),
                                    Children =
                                    [
                                        new Row
                                        {
                                            // Of the parts of this row only the column of text has
                                            // a share, so the face and the two buttons keep their
                                            // own size. Inside it, spacing 0 holds the name and
                                            // the line under it together. Both buttons are icons
                                            // without a handler, and IsPrimary sets the one that
                                            // accepts apart from the one that declines.
                                            Spacing = 16,
                                            Children =
                                            [
                                                new Face { Path = "art/avatar-1", IsOnline = true },
                                                new Column
                                                {
                                                    Share = 1, Spacing = 0,
                                                    Children =
                                                    [
                                                        new Strong { Key = "role_name_1" },
                                                        new Body { Key = "tip_pk_friend-invite-join", Tone = Tone.Soft },
                                                    ],
                                                },
                                                new IconButton { Icon = Icons.Close },
                                                new IconButton { Icon = Icons.Check, IsPrimary = true },
                                            ],
                                        },
                                    ],
                                },
                                new Row { Spacing = 0, Align = Alignment.MiddleCenter, Share = 1, Children = [countdown, stars] },
                            ],
                        },
                    ],
                },
            ],
        }, Theme.Day);
        // Both calls come after Sheets.Make, when the two elements already belong to the page.
        // Made earlier, they would act on elements that stand nowhere yet.
        countdown.Start(20);
        stars.Award(2);
        return page;
    }

    /// <summary>
    /// Puts a single element in the middle of a card. The loading sign and the empty list both come
    /// through here, so their cards match and a change to one is a change to both.
    /// </summary>
    private static Card Middle(Element content) => new() { Align = Alignment.MiddleCenter, Children = [content] };
}
