/*
 * Plays whole sessions with a virtual mouse and two virtual bows on a radio, to check who is in
 * control while a real controller is linked, dropped, lost and found again. The constructor stores
 * the bow's calibration, lets the link code start and waits a second, after which the mouse plays.
 * Calling DoConnect then links the bow, and calling it again lets the bow go. Searching and
 * linking take stage time, so the tests advance the clock before they look at the link, at
 * WhoAims.Now or at the shots counted in the shared list.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;

namespace Fletchwise.Device.Tests;

/// <summary>A mouse and a radio: the mouse plays until a real controller does.</summary>
public sealed class SpareControllerTests : IDisposable
{
    private const string Address = "C4:64:E3:00:00:07";

    /// <summary>
    /// Both have the same model name and differ only by address, so a search by name alone could
    /// pick the wrong one.
    /// </summary>
    private readonly VirtualController bow = new("TAVRO", Address), neighbours = new("TAVRO", "C4:64:E3:00:00:08");
    private readonly List<float> shots = [];
    private readonly GameStage game;
    private readonly BluetoothAim link;
    private readonly AimHandler aim;

    public SpareControllerTests()
    {
        // Out of reach before the stage starts; otherwise the first search might find this one
        // instead of the bow.
        neighbours.PullLink();
        game = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() },
            bluetooth: new NoisyRadio(new VirtualBluetooth(bow, neighbours) { NeedsPauses = true }));
        (link, aim) = (game.Find<BluetoothAim>(), game.Find<AimHandler>());
        game.Stage.Scenes.Add("GameQuiet", () => new GameObject("Eye") { Tag = Camera.MainTag, With = [new Camera()] });
        game.Load("GameQuiet");
        // No receiver is registered in this scene, so shots by mouse and by bow alike arrive at
        // this event.
        game.Find<ShootCheck>().OnGameShoot += shots.Add;
        // Stored before any link is made, since the bow's calibration is looked up under its own
        // key when it connects.
        game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        link.HomeViewConnectBLE();
        game.Advance(1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheMousePlaysUntilARealOneIsLinkedAndAgainAfterThat()
    {
        // The status stays Connect while the mouse plays: the mouse shoots, but does not count as
        // a link.
        Assert.Equal((BluetoothStatusEnum.Connect, 1), (link.status, ShotsByMouse()));
        Assert.False(link.isTouchMode);

        // The middle that somebody has shown it with the mouse is none of a bow's.
        game.Stage.Input.Move(new Vector2(300, 500));
        game.Advance(0.5f);
        // Takes the mouse's present direction as the middle. If that offset were kept for the bow,
        // the angle compared below would be far out.
        aim.DoIdentity();
        link.DoConnect();
        game.Advance(8);
        bow.AimAt(12, -4);
        game.Advance(1);
        Assert.Equal((BluetoothStatusEnum.ConnectSuccess, bow.MacText, 0), (link.status, link.curMac, ShotsByMouse()));
        // AimAt takes the turn first and Euler the tilt first, hence 12, -4 against -4, 12.
        Assert.InRange(aim.newRotation.AngleTo(Rotation.Euler(-4, 12)), 0, 0.5f);
        bow.Shoot();
        game.Advance(0.1f);
        // One shot by the mouse at the start and one by the bow; the click while the bow was
        // linked gave none.
        Assert.Equal(2, shots.Count);

        link.DoConnect();
        game.Advance(3);
        Assert.Equal((TextAutoLanguage2.GetTextByKey("ble-mouse-aims"), 1), (game.TipText(), ShotsByMouse()));
        Assert.Equal([], game.Errors);
    }

    [Fact]
    public void WhatTheMouseCameCalibratedWithSaysNothingAboutABowThatComesBack()
    {
        game.Stage.Store.Set(bow.CalibrationKey, "");
        link.DoConnect();
        game.Advance(8);
        link.DoConnect();
        game.Advance(5);
        // True is the mouse's answer. When the bow is linked again the question must be asked
        // anew, and the answer is false.
        Assert.Equal((Hand.Mouse, true), (WhoAims.Now.Hand, aim.m_axisHandler.IsMagCompleted()));
        link.DoConnect();
        game.Advance(8);
        Assert.Equal((Hand.Own, false), (WhoAims.Now.Hand, aim.m_axisHandler.IsMagCompleted()));
    }

    [Fact]
    public void ALostOneIsLookedForBeforeTheMouseTakesOver()
    {
        game.Stage.Input.Move(new Vector2(640, 300));
        link.DoConnect();
        game.Advance(8);
        bow.PullLink();
        // After 45 s the search still runs and nobody has been told anything; 10 s later it is
        // over and the mouse has taken its place.
        game.Advance(45);
        Assert.Equal((true, null), (link.isTouchMode, game.TipText()));
        game.Advance(10);
        Assert.True(WhoAims.Now.IsMouseInHand);
        Assert.Equal((TextAutoLanguage2.GetTextByKey("ble-mouse-aims"), 1), (game.TipText(), ShotsByMouse()));
        // Cleared so that the null checks in the loop notice any new tip.
        PopupMgr.ins.ClearAllTip();
        neighbours.RestoreLink(); // it is of the same model
        // Two minutes with the neighbour's bow in reach: it must neither be linked nor mentioned,
        // although its model fits.
        for (var look = 0; look < 40; look++)
        {
            game.Advance(3);
            Assert.Equal((BluetoothStatusEnum.Connect, Hand.Mouse, null), (link.status, WhoAims.Now.Hand, game.TipText()));
        }

        // Whoever has the mouse in his hand keeps it; whoever takes the bow up again has nothing else in his.
        for (var move = 0; move < 9; move++)
        {
            // From here the bow can be reached for six moves, 30 s in all, and still is not
            // linked, because the mouse moves every 5 s. The x value grows with each turn, so each
            // one is a real movement. Only the quiet 30 s after the loop let the bow return.
            if (move == 3) bow.RestoreLink();
            game.Stage.Input.Move(new Vector2(500 + move, 300));
            game.Advance(5);
        }

        Assert.Equal(BluetoothStatusEnum.Connect, link.status);
        game.Advance(30);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, link.status);
    }

    [Fact]
    public void TheMouseAimsForAGunWhoseLightNoCameraSees()
    {
        var gun = new VirtualController("Pistol K7", Address);
        using var range = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController(), Controller = gun.Name },
            bluetooth: new VirtualBluetooth(gun));
        // A scene without a camera object; the aim is followed as points instead.
        range.Stage.Scenes.Add("GameQuiet", static () => { });
        range.Load("GameQuiet");
        var (pulled, points) = (new List<float>(), new List<Vector2>());
        range.Find<ShootCheck>().OnGameShoot += pulled.Add;
        PlayerAim.First.Follow(turned: null, points.Add);
        range.Find<BluetoothAim>().DoConnect();
        range.Advance(3);

        range.Stage.Input.Move(new Vector2(300, 500));
        range.Stage.Input.Press();
        range.Stage.Input.Release();
        range.Advance(1);
        // The mouse only points for a linked gun: its click is no shot, while the gun's own
        // trigger is.
        Assert.Empty(pulled);
        Assert.InRange(Vector2.Distance(new Vector2(300, 500), points[^1]), 0, 10);
        gun.Shoot();
        range.Advance(0.1f);
        Assert.Single(pulled);
    }

    [Fact]
    public void WhoeverHasChosenNoModelMayHaveAGun()
    {
        var gun = new VirtualController("Pistol K7", Address);
        // No Controller is named here, unlike in the test above, so the search must accept a gun
        // and switch the mode to Gun by itself.
        using var home = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: new VirtualBluetooth(gun));
        home.Load("Home").Advance(1);
        home.Find<BluetoothAim>().DoConnect();
        home.Advance(8);
        Assert.Equal((gun.MacText, DeviceMode.Gun), (home.Find<BluetoothAim>().curMac, GlobalData.MyDeviceMode));
        Assert.True(InfraredCameraHelper.GetInstance().IsWanted); // without it, nobody sees where a gun aims
    }

    [Fact]
    public void WhoeverBeginsAGameWithoutHisBowAimsWithTheMouseAtOnce()
    {
        link.DoConnect();
        game.Advance(8);
        bow.PullLink();
        game.Advance(1);
        game.Load("Game").Advance(3);
        // In the other scene the search for a lost bow sets isTouchMode. A game begun during the
        // search leaves it false, so the player can aim at once.
        Assert.Equal((BluetoothStatusEnum.Connecting, false), (link.status, link.isTouchMode));
    }

    [Fact]
    public void HomeGoesByWhatWasLinkedInAGame()
    {
        // Deliberately contradicts the bow linked next, to show that home follows the link and not
        // this older value.
        game.Stage.Store.Set(GlobalData.DeviceModeKey, (int)DeviceMode.Gun);
        link.DoConnect();
        game.Advance(8);
        game.Load("Home").Advance(1);
        Assert.Equal(DeviceMode.Archery, GlobalData.MyDeviceMode); // with a gun's, the bow's motion is not heard
    }

    [Fact]
    public void TheMouseLeavesNothingToTheBow()
    {
        // The mouse counts as calibrated but gets no entry in the device list, so the bow becomes
        // entry 0 and starts uncalibrated once its record is deleted.
        Assert.Empty(aim.Devices.aimDeviceInfos.arry);
        Assert.True(aim.m_axisHandler.IsMagCompleted());
        game.Stage.Store.Delete(bow.CalibrationKey);
        link.DoConnect();
        game.Advance(8);
        Assert.Equal((true, bow.MacText), (aim.Devices.aimDeviceInfos.arry[0].bInitMac, aim.Devices.aimDeviceInfos.arry[0].mac));
        Assert.False(aim.m_axisHandler.IsMagCompleted());
    }

    private int ShotsByMouse()
    {
        var before = shots.Count;
        // The place depends on the shots so far, so the pointer moves again once a shot has been
        // added. Press and release both come before the clock advances, and must still count as
        // one click.
        game.Stage.Input.Move(new Vector2(600 + before, 300));
        game.Stage.Input.Press();
        game.Stage.Input.Release();
        game.Advance(0.1f);
        return shots.Count - before;
    }
}
