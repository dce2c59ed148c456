using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>Every control in every state.</summary>
internal static class ControlPage
{
    public static GameObject Build() => Sheets.Make("Controls", new Area
    {
        Children =
        [
            new Backdrop(),
            new Column
            {
                Place = Place.Filling(new Edges(48, 28)),
                Children =
                [
                    new Title { Text = "Where do you want to shoot?" },
                    new Row { Children = [new PrimaryButton { Text = "Start", Icon = Icons.Play }, new Button { Text = "Online", Icon = Icons.Online }, new DangerButton { Text = "Delete" }, new QuietButton { Text = "Forgot password?" }, new IconButton { Icon = Icons.Settings }] },
                    new Row { Children = [new PrimaryButton { Text = "Start", IsOff = true }, new Button { Text = "Online", IsBusy = true }, new Button { Text = "Small", IsSmall = true, Icon = Icons.Search }] },
                    new Row
                    {
                        Align = Alignment.UpperLeft,
                        Children =
                        [
                            new Card { Width = 400, Children = [new Heading { Text = "A card" }, new Body { Text = "A sentence that takes two lines or more, so that one sees where it ends.", Tone = Tone.Soft }, new Row { IsEven = true, Children = [new Button { Text = "Cancel" }, new PrimaryButton { Text = "OK" }] }] },
                            new Card { Align = Alignment.UpperCenter, Children = [new IconButton { Icon = Icons.Friends }, new Strong { Text = "No friends yet" }, new PrimaryButton { Text = "Find players", IsSmall = true, Icon = Icons.Search }] },
                            new Picture { Path = "art/archery", Width = 300, Height = 220, Radius = 28 },
                        ],
                    },
                ],
            },
        ],
    }, Theme.Day);
}
