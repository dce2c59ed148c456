using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Device.Tests;

public sealed class CameraPipelineTests : IDisposable
{
    private const string Corners = "ScreenLocateVectorList";

    private readonly PaintedCamera painted = new();
    private readonly GameStage game;
    private readonly InfraredCameraHelper camera;

    public CameraPipelineTests()
    {
        game = Begin(null);
        camera = InfraredCameraHelper.GetInstance();
        game.Stage.Screen.Resize(1920, 1080);
        game.Stage.Store.Set(Corners, "0.25,0.25;0.75,0.25;0.25,0.75;0.75,0.75");
    }

    [Fact]
    public void TheCameraIsReadyThenTheDisplayIsKnownThenLightsAreLookedFor()
    {
        var heard = new List<string>();
        camera.OnScreenLocateIsReady += () => heard.Add("lights");
        camera.OnUVCPosUpdate += corners => heard.Add($"{corners.Count} corners");
        camera.OnUVCIsReady += info => heard.Add($"{info.Size}");
        game.Load("Home").Advance(1);
        Assert.Equal(["<320, 240>", "4 corners", "lights"], heard);
    }

    [Fact]
    public void ALightPointsAtAPlaceOfTheScreenThatDoesNotTremble()
    {
        painted.Lights.Add((120, 150));
        game.Load("Home").Advance(1);
        var aim = Vector2.Zero;
        camera.OnPositionUpdate += (position, _) => aim = position;
        game.Advance(0.1f);
        Assert.True(Vector2.Distance(new Vector2(480, 810), aim) < 0.01f, $"{aim}");

        game.Stage.Screen.Resize(2048, 1080); // a pixel is a share without a remainder
        game.Advance(0.1f);
        camera.SetShakeFilterValue(3);
        foreach (var (moved, seen) in new[] { (2.9f, 512), (3, 515) })
        {
            camera.SetCenterOffset(new Vector2(-moved / 2048, 0), "ScreenUV");
            game.Advance(0.1f);
            Assert.Equal(seen, aim.X);
        }

        painted.Lights.Clear();
        game.Stage.Find<MouseArcher>()?.Destroy(); // it would aim now
        game.Advance(2);
        Assert.Equal(515, aim.X);
        camera.See(new Vector2(700, 300));
        Assert.Equal(703, MathF.Round(aim.X));
    }

    [Theory]
    [InlineData("")]
    [InlineData("0.25,0.25;0.75,0.25;0.25,0.75;a,0.75")]
    [InlineData("0.25,0.25;0.75,0.25;0.25;0.75,0.75")]
    [InlineData("0.25,0.25;0.75,0.25;0.25,0.75")]
    [InlineData("0.75,0.25;0.25,0.25;0.25,0.75;0.75,0.75")]
    [InlineData("0.25,0.25;0.75,0.25;0.25,NaN;0.75,0.75")]
    public void DamagedCornersAreNone(string stored)
    {
        game.Stage.Store.Set(Corners, stored);
        game.Load("Home").Advance(1);
        Assert.False(camera.IsScreenLoateOK());
        Assert.Empty(ScreenLocate.quadVectorList);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoLeavesDuringASearchFindsHisScreenWhereItWas()
    {
        game.Load("Home").Advance(1);
        camera.SetCameraResolutionNew(1280, 720);
        game.Advance(0.1f);
        Assert.Equal(0.3125f, ScreenLocate.quadVectorList[0].X);
        Assert.Equal("0.25,0.25;0.75,0.25;0.25,0.75;0.75,0.75", game.Stage.Store.Text(Corners));
        Assert.True(ScreenLocate.GetScreenLocateVectorList());
        Assert.Equal(0.3125f, ScreenLocate.quadVectorList[0].X);
    }

    [Fact]
    public void ACameraThatIsOffShowsNothingUntilItIsOnAgain()
    {
        painted.Lights.Add((120, 150));
        game.Load("Home").Advance(1);
        var (seen, updates) = (0, 0);
        camera.OnPositionUpdate += (_, _) => seen++;
        camera.OnUVCIsUpdate += () => updates++;
        camera.onStopPreview();
        game.Stage.Find<MouseArcher>()?.Destroy();
        game.Advance(1);
        Assert.Equal((0, false), (seen, camera.GetUVCCameraInfo()?.IsPreviewing));
        camera.onStartPreview();
        game.Advance(1);
        Assert.Equal((true, 1), (seen > 10, updates));
    }

    [Fact]
    public void ADeveloperSeesWhereALightPointsUntilHeGoesBack()
    {
        painted.Lights.Add((120, 150));
        game.Load("Home").Advance(1);
        ScreenLocate.Main!.ToMode(ScreenLocate.Mode.ScreenMap);
        game.Advance(0.1f);
        Assert.True(Vector2.Distance(new Vector2(0.25f, 0.75f), game.Stage.Find("Light")!.Need<RectTransform>().AnchorMin) < 0.001f);
        game.Stage.Input.Press(Key.Escape);
        game.Advance(0.1f);
        Assert.Equal((null, ScreenLocate.Mode.InfraredLocate), (game.Stage.Find("Light"), ScreenLocate.Main.mode));
    }

    [Fact]
    public void WhatTheCameraRefusesIsNotShownAsSet()
    {
        painted.Controls = [new(CameraControl.ExposureMode, CameraControl.ByHand, CameraControl.Automatic, 8, 8)];
        game.Load("Home").Advance(1);
        InfraredDemo.ins!.SetLevel(CameraControl.ExposureMode, CameraControl.ByHand);
        Assert.False(InfraredDemo.bAutoAE);
        game.Advance(1);
        Assert.True(InfraredDemo.bAutoAE);
    }

    [Fact]
    public void AnotherCameraInItsPlaceIsSetInItsOwnUnits()
    {
        painted.Controls = [new(InfraredDemo.Brightness, 0, 255, 128, 128)];
        game.Load("Home").Advance(1);
        (painted.Name, painted.Controls) = ("Another camera", [new(InfraredDemo.Brightness, -64, 64, 0, 0)]);
        game.Advance(0.1f);
        var info = camera.GetUVCCameraInfo()!.GetInfo(InfraredDemo.Brightness);
        Assert.Equal((-64, 64, 0), (info.min, info.max, info.def));
    }

    [Fact]
    public void EachOfTwoPlayersHasAMiddleOfHisOwn()
    {
        game.Load("Home");
        var hub = InfraredDemo.ins!;
        hub.SetSinglePoint(false, ScreenPointType.HalfScreen);
        camera.See(new Vector2(0.3f * 1920, 0.6f * 1080), new Vector2(0.8f * 1920, 0.5f * 1080));
        hub.OnClick_SetAdjustPointsOffset();
        Assert.Equal((0.05f, 0.1f), Stored("ic_screenUV1P"));
        Assert.Equal((0.05f, 0), Stored("ic_screenUV2P"));

        Vector2[] aims = [];
        camera.OnPositionUpdate2 += (positions, _) => aims = [.. positions];
        camera.See(new Vector2(0.3f * 1920, 0.6f * 1080), new Vector2(0.8f * 1920, 0.5f * 1080));
        Assert.Equal((480, 1440), (MathF.Round(aims[0].X), MathF.Round(aims[1].X)));
        hub.SetSinglePoint(false, ScreenPointType.HalfScreen);
        camera.See(new Vector2(600, 600));
        Assert.Equal(1440, aims[1].X); // it has not seen the second player yet
        hub.SetSinglePoint(false, ScreenPointType.FullScreen); // where nobody has pointed at the middle yet
        camera.See(new Vector2(600, 600));
        Assert.Equal(960, aims[1].X);
        camera.See(new Vector2(600, 600), new Vector2(700, 500));
        Assert.Equal((600, 700), (MathF.Round(aims[0].X), MathF.Round(aims[1].X)));

        (float, float) Stored(string key) => (
            MathF.Round(game.Stage.Store.Number(key + "_x"), 4), MathF.Round(game.Stage.Store.Number(key + "_y"), 4));
    }

    [Fact]
    public void AnOnlyLightIsTheFirstPlayersWhileKeysAimForTheSecond()
    {
        painted.Lights.Add((120, 150));
        game.Load("Home").Advance(1);
        GlobalData.MyDeviceMode = DeviceMode.Gun; // its light counts, not its motion
        var aims = new Vector2[2];
        PlayerAim.First.Follow(null, point => aims[0] = point);
        PlayerAim.Second.Follow(null, point => aims[1] = point);
        InfraredDemo.ins!.SetSinglePoint(false, ScreenPointType.FullScreen);
        game.Stage.Input.Press(Key.D);
        game.Advance(1);
        Assert.True(Vector2.Distance(new Vector2(480, 810), aims[0]) < 1, $"{aims[0]}");
        Assert.InRange(aims[1].X, 1200, 1920);
    }

    [Fact]
    public void TheCameraStartsAsItWasSetLastTime()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var before = Begin(folder))
        {
            before.Load("Home").Advance(1);
            Assert.Equal((320, 240), painted.Size);
            InfraredDemo.ins!.OnResolutionChanged(1);
            before.Advance(0.1f);
            Assert.Equal(new Vector2(160, 120), InfraredCameraHelper.GetInstance().GetUVCCameraInfo()?.Size);
        }
        painted.Resize(0, 0);
        using (var after = Begin(folder)) after.Load("Home").Advance(1);
        Directory.Delete(folder, recursive: true);
        Assert.Equal((160, 120), painted.Size);
    }

    public void Dispose() => game.Dispose();

    private GameStage Begin(string? folder) => new(
        new GameStart { IsStandalone = true, Camera = () => painted, IsCameraWanted = true }, folder, controller: "Pistol K7");
}
