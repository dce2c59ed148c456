using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Fruit;
using Fletchwise.Games.Fruit.Flying;

namespace Fletchwise.Staging;

/// <summary>Shoots fruit as well as a hand can, with the mouse or with a controller that speaks to it byte by byte.</summary>
/// <param name="errorDegrees">how far beside the fruit the aim usually lies</param>
/// <param name="seed">another one is another evening</param>
public sealed class FruitPlayer(GameStage game, float errorDegrees, int seed, bool hasMouse = false)
{
    private const float FrameSeconds = 1 / 60f, SettleSeconds = 0.9f, ArrowMetersPerSecond = 310;

    private readonly Dice dice = new(seed);

    public int Shots { get; private set; }

    private GamingManager Rules => game.Find<GamingManager>();

    /// <summary>Until the game is over.</summary>
    /// <returns>false: the time was over first</returns>
    public bool Play(float mostSeconds)
    {
        var end = game.Stage.Clock.RealSeconds + mostSeconds;
        while (Rules.IsGameStarted() && game.Stage.Clock.RealSeconds < end)
        {
            if (Rules.FruitsInField is [_, ..] fruits)
                ShootAt(fruits.MinBy(static fruit => fruit.Transform.Position.Z) ?? fruits[0]);
            else game.Advance(0.1f);
        }

        return !Rules.IsGameStarted();
    }

    /// <summary>Follows it for as long as a hand takes, and lets go.</summary>
    public void ShootAt(FruitBehavior fruit)
    {
        var beside = dice.Tremble() * errorDegrees;
        for (var left = SettleSeconds; left > 0 && !fruit.IsDestroyed; left -= FrameSeconds)
        {
            Aim(fruit.Transform.Position, beside);
            game.Advance(FrameSeconds);
        }

        if (Rules.UI is { isBulletStatus: true, Magazine.bulletCount: 0 }) game.Controller.RemoveMagazine().InsertMagazine();
        game.Shoot(hasMouse);
        Shots++;
        // A shot every 1.5 to 3 seconds.
        game.Advance(dice.Real(0.6f, 2.1f));
    }

    private void Aim(Vector3 place, Vector2 beside)
    {
        // An arrow falls on its way.
        var seconds = GlobalData.MyDeviceMode == DeviceMode.Gun ? 0 : place.Length() / ArrowMetersPerSecond;
        var euler = Rotation.Look(place + new Vector3(0, GamingManager.Gravity * seconds * seconds / 2, 0)).ToEuler();
        var (yaw, pitch) = (Rotation.Signed(euler.Y) + beside.X, Rotation.Signed(euler.X) + beside.Y);
        var point = Rules.Cam.ToScreen(Rotation.Euler(pitch, yaw).Times(Vector3.UnitZ)).XY();
        if (hasMouse || !AimHandler.bRuning9Axis()) game.PointAt(point, hasMouse);
        else game.Controller.AimAt(yaw, pitch);
    }
}
