using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Staging;

/// <summary>
/// What players of all games do alike, with the mouse or with a controller that speaks to the game byte by byte.
/// </summary>
internal static class Hands
{
    /// <param name="place">on the screen, in pixels</param>
    public static void PointAt(this GameStage game, Vector2 place, bool hasMouse)
    {
        var screen = game.Stage.Screen;
        if (hasMouse) game.Stage.Input.Move(place);
        else game.Controller.PointAt(place.X / screen.Width, 1 - place.Y / screen.Height);
    }

    public static void Shoot(this GameStage game, bool hasMouse)
    {
        if (!hasMouse)
        {
            game.Controller.Shoot();
            return;
        }

        game.Stage.Input.Press();
        game.Stage.Input.Release();
    }

    /// <summary>
    /// How far a hand is off when it lets go, to the side and up: usually a little less than 1, seldom more than 2.
    /// </summary>
    public static Vector2 Tremble(this Dice dice) => new(Gauss(dice), Gauss(dice));

    private static float Gauss(Dice dice)
    {
        var sum = 0f;
        for (var i = 0; i < 12; i++) sum += dice.Real();
        return (sum - 6) * 0.7f;
    }
}
