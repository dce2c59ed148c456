/*
 * Changes camera settings in the UITest view and checks that they arrive at a simulated camera.
 * Exposure and Seen look things up afresh on each call, so they show the state after the latest
 * step.
 */
using Fletchwise.Device.Cameras;
using Fletchwise.Game;
using Fletchwise.Ui.Controls;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Games.Tests.Tuning;

public sealed class UITestTests
{
    [Fact]
    public void WhatADeveloperSetsHereTheCameraDoes()
    {
        // Declared before the game, so it is disposed after it and outlives its user.
        using var camera = new SimulatedCamera();
        using var game = new GameStage(
            new GameStart { IsStandalone = true, IsForDevelopers = true, Camera = () => camera, View = "UITest", Scene = "Home" });
        game.Advance(2);
        Assert.Empty(Misfits.In(game.Stage));
        Assert.False(Exposure().IsUsable); // the camera's own affair
        // Switching this off hands the exposure over to the user, which makes the slider usable
        // and sets the control to ByHand.
        game.Stage.Find<Switch>()!.IsOn = false;
        game.Advance(0.1f);
        Assert.True(Exposure().IsUsable);
        game.Stage.Find<CameraLevel>()!.GameObject.GetBelow<Slider>()!.Changed!(10);
        game.Stage.Find<Options>()!.Changed!(0);
        game.Advance(1);
        Assert.Equal([128, 50, CameraControl.ByHand, 300], camera.Controls.Select(static control => control.Value));
        Assert.Equal((1280, 720), Seen());

        game.Stage.Input.Press(Engine.Input.Key.Escape);
        game.Advance(1);
        // Leaving the view brings back the smaller picture.
        Assert.Equal((320, 240), Seen());
        Assert.Empty(game.Errors);

        Engine.Controls.Slider Exposure()
            => game.Stage.Find<CameraLevel>()!.GameObject.GetBelow<Engine.Controls.Slider>()!;

        static (int, int) Seen() => InfraredCameraHelper.GetInstance().GetUVCCameraInfo() is { } seen
            ? (seen.CurrentWidth, seen.CurrentHeight)
            : default;
    }
}
