/*
 * Checks that a bow linked again in the middle of a game takes over the aim with its light. Each
 * game starts while the link is down, and the link is then restored and the light shown at two
 * places. Aimed finds the screen point in the way each scene keeps it.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Fruit.Screens;
using Fletchwise.Games.Wall;

namespace Fletchwise.Games.Tests.Archer;

public sealed class AimFollowingTests
{
    [Theory]
    [InlineData("DuckHunter", 13)]
    [InlineData("WildAttack", 14)]
    [InlineData("FruitMaster", 15)]
    public void WhoTakesAnInfraredBowInTheMiddleOfAGameAimsWithIt(string scene, int gameType)
    {
        using var game = new GameStage(controller: "TAVRO Pro");
        game.Advance(4);
        game.Controller.PullLink();
        game.Advance(1);
        game.Load(scene, gameType).Advance(1);
        // Only the fruit game has this instance; elsewhere the line does nothing.
        KdFruitMaster.ins?.IsAiming = true;
        game.Controller.RestoreLink();
        game.Wait(static () => !AimHandler.bRuning9Axis(), 20);
        // Without the mouse's archer, only the light can move the aim.
        game.Stage.Find<MouseArcher>()?.Destroy();

        var places = new Vector2[2];
        for (var i = 0; i < 2; i++)
        {
            var light = new Vector2(400 + 400 * i, 400);
            InfraredCameraHelper.GetInstance().See(light);
            game.Advance(0.1f);
            places[i] = Aimed(scene);
        }

        // The light moves 400 pixels to the right, and the aim has to go about as far; where
        // exactly it lands isn't checked here.
        Assert.InRange(places[1].X - places[0].X, 300, 500);
        Assert.Empty(game.Errors);
    }

    private static Vector2 Aimed(string scene)
    {
        if (scene == "DuckHunter") return DuckHunter.CrossHair.Instance!.Point;
        if (KdFruitMaster.ins is { } fruit) return fruit.Position;
        var field = GameMananger.GetInstance().Field;
        var aim = field.Players[0].CrossHair;
        return field.Eye.ToScreen(aim.Position + aim.Forward * 100).XY();
    }
}
