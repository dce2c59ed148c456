/*
 * Drives the virtual mouse over a small screen of two buttons and a slider and checks what a shot
 * at them does. The constructor builds the screen and parks the aim on an empty spot; the tests
 * then call Aim and Shoot, which hand the mouse a position or a shot and step the stage so that it
 * takes effect. The mouse is one shared instance, so it is initialised again for each test.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class PointerTests : IDisposable
{
    private static readonly Vector2 left = new(320, 360), middle = new(640, 360), right = new(960, 360), nowhere = new(640, 700);

    private readonly Stage stage = new();
    private readonly VirtualMouse mouse = VirtualMouse.GetInstance();
    /// <summary>
    /// Fire adds 1 and Off adds 100, so the total tells which button was clicked.
    /// </summary>
    private int clicks;

    public PointerTests()
    {
        mouse.InitManager();
        Sheets.Make("Screen", new Area
        {
            Children =
            [
                new Button { Text = "Fire", Clicked = () => clicks++, Place = At(left) },
                new Button { Text = "Off", Clicked = () => clicks += 100, IsOff = true, Place = At(middle) },
                new Slider { Name = "Volume", Width = 500, Place = At(right) },
            ],
        }, Theme.Night);
        Aim(nowhere);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void OneShotIsOneClickUntilTheAimHasLeft()
    {
        Aim(left);
        Assert.True(mouse.IsSelectUIObject());
        Shoot();
        Assert.False(mouse.IsSelectUIObject());
        Shoot();
        Assert.Equal(1, clicks);

        // Leaving and coming back makes the button ready again, so this shot counts as the second
        // click.
        Aim(nowhere);
        Aim(left);
        Shoot();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AMouseClicksByItself()
    {
        _ = new GameObject("Watch") { With = [new AimWatch()] };
        stage.Input.Move(left);
        Aim(left);
        Shoot();
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void WhatIsOffIsNeitherHoveredNorClicked()
    {
        Aim(middle);
        Assert.False(mouse.IsSelectUIObject());
        Shoot();
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void AShotMovesASliderAndKeepsIt()
    {
        Aim(right);
        Shoot();
        Assert.Equal(0.5f, stage.Find<Engine.Controls.Slider>()!.Value, 1);
        // Unlike the button above, the slider stays selected after a shot.
        Assert.True(mouse.IsSelectUIObject());
    }

    [Fact]
    public void TheTacticalModeIsKept()
    {
        // The fallback of -1 would come back if nothing were stored, so 0 shows that initialising
        // writes the default.
        Assert.Equal((false, 0), (mouse.TacticalMode, stage.Store.Whole("TacticalMode", -1)));
        mouse.TacticalMode = true;
        mouse.InitManager();
        Assert.True(mouse.TacticalMode);
    }

    private static Place At(Vector2 point)
    {
        // A margin on one side shifts the centre by half its width, hence the doubling. For x =
        // 320 aside is -640, and a right margin of 640 on a screen 1280 wide leaves a box centred
        // at 320.
        var aside = 2 * (point.X - middle.X);
        return Place.At(Alignment.MiddleCenter, new Edges(MathF.Max(0, aside), 0, MathF.Max(0, -aside), 0));
    }

    private void Aim(Vector2 point)
    {
        mouse.OnPositionUpdate(point);
        stage.Step(1f / 60);
        stage.Step(1f / 60);
    }

    private void Shoot()
    {
        mouse.OnShooting(0);
        stage.Step(1f / 60);
    }
}
