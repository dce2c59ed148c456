using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Fruit;
using Fletchwise.Games.Fruit.Flying;

namespace Fletchwise.Staging;

/// <summary>Shoots fruit with a controller that speaks to the game byte by byte, as well as a hand can.</summary>
/// <param name="errorDegrees">how far beside the fruit the aim usually lies</param>
/// <param name="seed">another one is another evening</param>
public sealed class FruitPlayer(GameStage game, float errorDegrees, int seed)
{
    private const float FrameSeconds = 1 / 60f, SettleSeconds = 0.7f, BowMetersPerSecond = 38.73f, ArrowMetersPerSecond = 310;

    private readonly Dice dice = new(seed);

    private GamingManager Rules => game.Find<GamingManager>();

    /// <summary>Until the game is over.</summary>
    /// <returns>false: the time was over first</returns>
    public bool Play(float mostSeconds)
    {
        var end = game.Stage.Clock.RealSeconds + mostSeconds;
        while (Rules.bGameStarted && game.Stage.Clock.RealSeconds < end)
        {
            if (Rules.FruitsInField is [_, ..] fruits)
                ShootAt(fruits.MinBy(static fruit => fruit.Transform.Position.Z) ?? fruits[0]);
            else game.Advance(0.1f);
        }

        return !Rules.bGameStarted;
    }

    /// <summary>Follows it for as long as a hand takes, and lets go.</summary>
    public void ShootAt(FruitBehavior fruit)
    {
        var beside = new Vector2(dice.Real(-1, 1) + dice.Real(-1, 1), dice.Real(-1, 1) + dice.Real(-1, 1)) * errorDegrees;
        for (var left = SettleSeconds; left > 0 && !fruit.IsDestroyed; left -= FrameSeconds)
        {
            Aim(fruit.Transform.Position, beside);
            game.Advance(FrameSeconds);
        }

        game.Controller.Shoot(BowMetersPerSecond);
        game.Advance(dice.Real(0.2f, 0.6f));
    }

    private void Aim(Vector3 place, Vector2 beside)
    {
        var seconds = place.Length() / ArrowMetersPerSecond;
        var way = place + new Vector3(0, GamingManager.Gravity * seconds * seconds / 2, 0);
        var euler = Rotation.Look(way).ToEuler();
        game.Controller.AimAt(Rotation.Signed(euler.Y) + beside.X, Rotation.Signed(euler.X) + beside.Y);
    }
}
