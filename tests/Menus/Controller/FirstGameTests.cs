/*
 * Follows a player from linking a bow to his first game, through the calibration pages that come
 * up when something is missing. The constructor puts a bow within reach but doesn't link it; until
 * Link is called, the game is played with the virtual mouse. A calibration record has to be in the
 * store before Link, or the bow counts as uncalibrated. Loading a game then decides which pages
 * DeviceCalibrateView asks for, and deviceCalibrateGuideFinish tells whether the guide is over.
 * Some tests press the buttons directly, others use only the bow.
 */
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Controller;

/// <summary>Before a first game, a bow that was unpacked is calibrated.</summary>
public sealed class FirstGameTests : IDisposable
{
    private readonly VirtualController bow = new("TAVRO", "C4:64:E3:00:00:07");
    private readonly Visitor visitor;
    private readonly GameStage game;

    public FirstGameTests()
    {
        visitor = new Visitor(bluetooth: new VirtualBluetooth(bow), mouse: new VirtualController());
        game = visitor.Game;
        game.Advance(1);
    }

    public void Dispose() => visitor.Dispose();

    [Fact]
    public void TheMousesIsGoodByNatureAndSaysNothingOfABowThatComesLater()
    {
        game.Load("Game", GameTypes.TimeLimit);
        Assert.Null(DeviceCalibrateView.ins?.Panel);
        // Playing with the mouse must not end the guide, or a bow linked later would never be
        // asked for its calibration.
        Assert.False(UserSettings.ins.deviceCalibrateGuideFinish);
    }

    [Fact]
    public void WhatIsMissingIsAskedForOnePageAfterTheOther()
    {
        Link();
        game.Load("Game", GameTypes.TimeLimit);
        game.Advance(0.5f);
        // No record was stored, so both are missing, and the gyroscope comes first.
        Assert.Equal([DeviceCalibrateItem.Gyr, DeviceCalibrateItem.Mag], DeviceCalibrateView.ins?.deviceCalibrateItemForGuide);

        // This measurement needs a bow at rest, so it is held still before the run begins.
        bow.HoldStill();
        Press(DeviceCalibrateView.ins?.Panel?.BeginControl);
        Assert.False(DeviceCalibrateView.ins?.OnMenuBack());
        game.Wait(() => DeviceCalibrateView.ins?.Panel is { IsDone: true }, 30);
        Press(DeviceCalibrateView.ins?.Panel?.NextControl);
        // One finished page of two is not the end: the flag is set only when the guide is left or
        // has nothing to ask.
        Assert.False(UserSettings.ins.deviceCalibrateGuideFinish);

        // Whoever can't turn it now plays all the same.
        visitor.Click("Leave");
        Assert.Null(DeviceCalibrateView.ins);
        Assert.True(UserSettings.ins.deviceCalibrateGuideFinish);
    }

    [Fact]
    public void AGoodOneIsNotAskedForAgain()
    {
        game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        Link();
        game.Load("Game", GameTypes.TimeLimit);
        game.Advance(0.1f);
        Assert.Null(DeviceCalibrateView.ins);
        Assert.True(UserSettings.ins.deviceCalibrateGuideFinish);

        // With the flag still set the guide would not look again. Begin then takes away the
        // magnetometer's good state alone, so one page is left to ask for.
        UserSettings.ins.deviceCalibrateGuideFinish = false;
        PlayerLink.Of(BluetoothPlayer.FIRST_PLAYER)?.Magnetometer.Begin();
        game.Load("Game", GameTypes.TimeLimit);
        game.Advance(0.5f);
        Assert.Equal([DeviceCalibrateItem.Mag], DeviceCalibrateView.ins?.deviceCalibrateItemForGuide);
        Assert.Null(DeviceCalibrateView.ins?.Panel?.Back);
        visitor.Click("Leave");
        Assert.Null(DeviceCalibrateView.ins);
    }

    [Fact]
    public void WhoeverHasNothingButHisBowComesToHisFirstGameWhereverHisScreenStands()
    {
        const float screenDegrees = 130;
        Link();
        // Before it can aim, each shot leads on.
        while (DeviceCalibrateView.ins is null) Shoot();
        // This shot begins the first measurement. Of the two after the wait, one leads to the next
        // page and the other begins its measurement.
        Shoot();
        bow.HoldStill();
        game.Wait(static () => DeviceCalibrateView.ins?.Panel is { IsDone: true }, 30);
        Shoot();
        Shoot();
        bow.Tumble();
        game.Wait(static () => DeviceCalibrateView.ins?.Panel is { IsDone: true }, 30);
        Assert.Contains(game.Stage.FindAll<Strong>(), static text => text.Key == "guidance_middle_how");

        // The screen stands 130 degrees from where the bow's own zero lies. Pointing there isn't
        // enough, even for ten seconds: the hint stays at Centre until the key marks this
        // direction as the middle.
        bow.AimAt(screenDegrees, 0);
        game.Advance(10);
        Assert.Equal(AimHint.Centre, WhoAims.Now.Hint);
        bow.PressKey();
        game.Advance(0.1f);
        Assert.Equal(AimHint.Aim, WhoAims.Now.Hint);
        var aim = AimedPoint.DegreesTo(
            new(game.Stage.Screen.Width, game.Stage.Screen.Height), game.PlaceOf("Next"));
        // The angles to "Next" count from the middle of the screen, so the sideways one is added
        // to the 130 degrees, while the height is used as it is because the middle was marked at
        // 0.
        bow.AimAt(screenDegrees + aim.X, aim.Y);
        Shoot();
        Assert.Null(DeviceCalibrateView.ins);
    }

    [Fact]
    public void WhoeverHasNothingButHisBowHearsHowHeGetsAtTheButtonsOfAGame()
    {
        game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        Link();
        for (var holds = 0; holds < 2; holds++) // in a menu, he learns nothing of games
        {
            bow.HoldKey();
            game.Advance(0.1f);
        }

        for (var round = 0; round < 2; round++)
        {
            game.Load("DuckHunter");
            game.Advance(2);
            // The tip comes in the first game only, but holding the key wakes the pointer in both.
            Assert.Equal(round == 0 ? Words.Of("tip_key-wakes-pointer") : null, game.TipText());
            bow.HoldKey();
            game.Advance(0.1f);
            Assert.True(SB_EventSystem.ins?.simulateMouseIsAwaked);
        }
    }

    [Fact]
    public void WhoeverReadsWithTheMouseKeepsHisPlaceBesideABowAtRest()
    {
        game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        Link();
        Sheets.Make("Sheet", new Page
        {
            Key = "go", Back = static () => { },
            Content = new Column { Children = [new Button { Text = "1" }, new Space { Name = "Tall", Height = 2000 }] },
        }, Theme.Day, 100);
        // Puts the mouse over the sheet, so that the wheel turns there while the linked bow lies
        // still.
        game.Stage.Input.Move(new(640, 300));
        game.Advance(3);
        var before = game.PlaceOf("Tall").Y;
        game.Stage.Input.TurnWheel(-5);
        game.Advance(3);
        // Five steps of the wheel move the content by 450, which is 90 a step, and three seconds
        // beside the resting bow must not take that back.
        Assert.Equal(before + 450, game.PlaceOf("Tall").Y, 0.5f);
    }

    /// <summary>
    /// Time passes on both sides of the shot: before it so that the page is ready, after it so that
    /// the page can act.
    /// </summary>
    private void Shoot()
    {
        game.Advance(2);
        bow.Shoot();
        game.Advance(1);
    }

    private void Link()
    {
        // DoConnect only starts linking; the bow is there once curMac is set, so the wait goes by
        // that.
        BluetoothAim.ins?.DoConnect();
        game.Wait(() => BluetoothAim.ins is { curMac: not null }, 20);
        game.Advance(1);
    }

    private void Press(RectTransform? control)
    {
        control?.GameObject.Need<Engine.Controls.Button>().Invoke();
        game.Advance(0.3f);
    }
}
