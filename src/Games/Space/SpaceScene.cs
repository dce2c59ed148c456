/*
 * Puts together the scene of one level: a canvas with all that is seen, and beside it the object
 * whose GeneratingTarget runs the game. That part is handed the same UI, areas and crosshair that
 * hang in the canvas.
 */
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace HyperspaceGame;

/// <summary>The scenes "Hyperspace01" to "Hyperspace03": targets before a nebula.</summary>
internal static class SpaceScene
{
    /// <param name="level">from 0 on</param>
    public static void Build(int level)
    {
        var (targets, popups) = (new Area { Name = "Targets" }, new Area { Name = "Popups" });
        var wish = new CrosshairWish();
        var crossHair = new ShootingEvent { Wish = wish };
        // The UI counts levels from 1, while Sky and GeneratingTarget get the number from 0 on.
        var ui = new UIManager { CrossHair = crossHair, Level = level + 1 };
        var gameOver = new GameOverUI { IsVisible = false };
        // From back to front: the crosshair comes last and stays visible even over the result.
        var canvas = new Area { Children = [new Sky(level), targets, ui, popups, gameOver, crossHair] };
        _ = Sheets.Make("Canvas", canvas, Theme.Night);
        _ = new GameObject("GeneratingTarget")
        {
            With =
            [
                new GeneratingTarget
                {
                    Index = level, UI = ui, GameOver = gameOver, shootingEvent = crossHair, tp = targets, Popups = popups,
                },
                wish, new Music("Ambience/space"),
            ],
        };
    }
}
