using System.Numerics;
using DuckHunter;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Staging;

/// <summary>Hunts ducks as well as a hand can, with the mouse or with a controller that speaks to the game.</summary>
/// <param name="errorUnits">how far beside the duck the aim usually lies; a duck is 150 wide</param>
/// <param name="seed">another one is another morning</param>
public sealed class DuckPlayer(GameStage game, bool hasMouse, float errorUnits, int seed)
{
    private const float FrameSeconds = 1 / 60f, ReactionSeconds = 0.25f, FollowSeconds = 0.7f, GunFollowSeconds = 0.4f;

    // The aim follows the hand a little later.
    private const float LagSeconds = 0.15f;

    private readonly Dice dice = new(seed);

    private static GameManager? Rules => GameManager.Instance;

    private static bool IsGun => GlobalData.MyDeviceMode == DeviceMode.Gun;

    private Vector2 Screen => new(game.Stage.Screen.Width, game.Stage.Screen.Height);

    /// <summary>Pixels for each unit of the picture.</summary>
    private float Scale => MathF.Min(Screen.X / 1280, Screen.Y / 720);

    /// <summary>Shoots the start duck, and goes on until the run is lost or so many levels were played.</summary>
    /// <returns>the last level, and the score</returns>
    /// <exception cref="TimeoutException">the run never ends</exception>
    public (int Level, int Score) PlayRun(int mostLevels, float mostSeconds)
    {
        var end = game.Stage.Clock.RealSeconds + mostSeconds;
        var (level, score, levels) = (0, 0, 0);
        while (game.Stage.Clock.RealSeconds < end)
        {
            if (Rules is not { } rules) game.Advance(0.1f);
            else if (!rules.isGameStarted)
            {
                if (level > 0) return (level, score);
                ShootAt(() => rules.Display.duckForGameStart.Position.XY(), default);
            }
            else if (rules.isGameOver)
            {
                (level, score) = (rules.level, GameManager.Run.CumulativeScore);
                if (++levels == mostLevels) return (level, score);
                game.Wait(() => Rules is { isGameOver: false } next && next != rules, 20);
                game.Advance(0.1f);
            }
            else if (rules.arrowCount > 0 && Choose() is { } duck)
            {
                game.Advance(ReactionSeconds);
                ShootAt(
                    () => duck.Transform.Position.XY() + duck.Velocity * Scale * LagSeconds,
                    dice.Tremble() * errorUnits * Scale);
            }
            else game.Advance(0.1f);
        }

        throw new TimeoutException($"After {mostSeconds} s the run goes on in level {Rules?.level}.");
    }

    private static Duck? Choose() => Duck.DuckList.Find(static duck => !duck.dead && duck.Rect.AnchoredPosition.Y > 90);

    private void ShootAt(Func<Vector2> place, Vector2 beside)
    {
        // The hand follows until the string is let go.
        for (var left = (IsGun ? GunFollowSeconds : FollowSeconds) * dice.Real(0.8f, 1.4f); left > 0; left -= FrameSeconds)
        {
            Aim(place() + beside);
            game.Advance(FrameSeconds);
        }

        game.Shoot(hasMouse);
        game.Advance(IsGun ? 0.25f : 0.5f);
    }

    private void Aim(Vector2 point)
    {
        if (hasMouse || !AimHandler.bRuning9Axis())
        {
            game.PointAt(point, hasMouse);
            return;
        }

        var turn = new AimField(Screen).TurnTo(point);
        game.Controller.AimAt(turn.X, turn.Y);
    }
}
