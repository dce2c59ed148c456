/*
 * Builds the pair of buttons offered after a game; the callers supply both actions, and the row
 * itself neither closes a view nor loads a scene.
 */
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Game.Screens.Archery;

internal static class WaysOn
{
    /// <summary>What a player can do when a game is over.</summary>
    public static Row After(Action back, Action again) => new()
    {
        Name = "WaysOn",
        Children =
        [
            new Button { Key = "common_back", Icon = Icons.Home, Clicked = back, Width = 240 },
            new PrimaryButton { Key = "common_again", Icon = Icons.Restart, Clicked = again, Width = 280 },
        ],
    };
}
