/*
 * Shows a page with four mode cards in a row and a line of advice below them. Build fills the page
 * frame, with a back button that does nothing and a chip for the best score, and Mode makes a card
 * from two names.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>A screen of cards to choose from.</summary>
internal static class ChoicePage
{
    public static GameObject Build() => Sheets.Make("Choice", new Page
    {
        Key = "OlynpicArchery", Back = static () => { },
        Tools = [new Chip { Key = "home_best", Arguments = ["96.4", 30], Icon = Icons.Trophy, Tone = Tone.Gold, IsLarge = true }],
        Content = new Column
        {
            Spacing = 24,
            Children =
            [
                new Row
                {
                    // The row takes the height left over by the line below and shares its width
                    // evenly. The second card is posed as aimed at, so that this look can be
                    // compared with the cards at rest.
                    Spacing = 24, Share = 1, IsEven = true, Align = Alignment.MiddleCenter,
                    Children =
                    [
                        Mode("single", "archery"), new Posed(Mode("local", "hare"), isPressed: false),
                        Mode("online", "pheasant"), Mode("two-bows", "wolf"),
                    ],
                },
                new Row
                {
                    Align = Alignment.MiddleCenter, Spacing = 12,
                    Children = [new Symbol { Icon = Icons.Target }, new Strong { Key = "home_aim-to-choose" }],
                },
            ],
        },
    }, Theme.Day);

    /// <summary>
    /// The name leads to two texts and the picture to a file: Mode("local", "hare") uses
    /// mode_local, mode_local_detail and art/hare. A new card needs them all. The heading is kept
    /// to one line, which leaves the rest of the fixed height to the detail.
    /// </summary>
    private static CardButton Mode(string name, string picture) => new()
    {
        Children =
        [
            new Picture { Path = $"art/{picture}", Height = 240, Radius = 18 },
            // As high as two lines, so that all pictures end on one line.
            new Column
            {
                Spacing = 4, Padding = new Edges(12, 10), Height = 122,
                Children =
                [
                    new Heading { Key = $"mode_{name}", Wraps = false },
                    new Body { Key = $"mode_{name}_detail", Tone = Tone.Soft },
                ],
            },
        ],
    };
}
