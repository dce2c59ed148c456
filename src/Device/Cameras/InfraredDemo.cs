using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;
using MARLUVC;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// What players and games set at the camera: how many lights it looks for, what is straight ahead for each, and the crosshairs.
/// </summary>
public sealed partial class InfraredDemo : Component, ILightFollower
{
    private const int LowResolution = 1;

    private static readonly Slot<InfraredDemo?> sole = new(static () => null);

    private readonly ParamFloatValue crosshairValue = new("ic_crosshairValue", 1);
    private readonly ParamFloatValue crosshairValue1P = new("ic_crosshairValue1P", 1);
    private readonly ParamFloatValue crosshairValue2P = new("ic_crosshairValue2P", 1);
    private ScreenPointType aimedAt; // by two players

    /// <summary>null: no game runs</summary>
    public static InfraredDemo? ins { get => sole.Value; private set => sole.Value = value; }

    public static InfraredCameraHelper infraredCameraHelper => InfraredCameraHelper.GetInstance();

    public bool bInitCrosshairShow() => UserSettings.ins.openCrossHair && getCrosshairValue() == 1;

    /// <summary>1: the player wants to see a crosshair.</summary>
    public int getCrosshairValue() => crosshairValue.Whole;

    public void setCrosshairValue(bool show) => crosshairValue.Set(show ? 1 : 0);

    public bool bInitDoubleCrosshairShow(PlayerType playerType) => getDoubleCrosshairValue(playerType) == 1;

    /// <summary>The same for each of two players.</summary>
    public int getDoubleCrosshairValue(PlayerType playerType) => CrosshairOf(playerType).Whole;

    public void setDoubleCrosshairValue(PlayerType playerType, bool show) => CrosshairOf(playerType).Set(show ? 1 : 0);

    /// <param name="single">false: it looks for the lights of two players</param>
    /// <param name="screenPointType">what these two aim at</param>
    public void SetSinglePoint(bool single, ScreenPointType screenPointType)
    {
        aimedAt = screenPointType;
        infraredCameraHelper.SetSinglePoint(single);
        if (!single) infraredCameraHelper.getScreenLocate()?.AimAtMiddles(screenPointType);
        InitCenterOffsets(PlayerType.FirstPlayer, screenPointType);
        InitCenterOffsets(PlayerType.SecondPlayer, screenPointType);
        Log.Info($"设置是否是单模式:{single},screenPointType:{screenPointType}");
    }

    /// <summary>Where a player points now is the middle of what he aims at.</summary>
    public void Centre(PlayerType playerType)
    {
        if (infraredCameraHelper.IsSinglePoint() || aimedAt == ScreenPointType.HalfScreen) SetAdjustPointsOffset(playerType);
        else SetAdjustPointsOffset_full(playerType);
    }

    protected override void OnCreated()
    {
        ins = this;
        PlayerAim.First.LightFollower = PlayerAim.Second.LightFollower = this;
        var camera = infraredCameraHelper;
        var (width, height) = resoution.Whole == LowResolution ? (160, 120) : (320, 240);
        camera.Create(width, height, (CameraMirror)mirrorIndex.Whole);
        camera.OnUVCIsReady += _ =>
        {
            ApplyLevels();
            ApplySettings();
        };
        camera.OnPositionUpdate += OnInfraredPositionUpdate;
        camera.OnPositionUpdate2 += OnInfraredPositionUpdate2;
        SetSinglePoint(true, ScreenPointType.None);
    }

    protected override void OnFrame() => infraredCameraHelper.IsWanted |= WhoAims.Now.NeedsCamera;

    private static void OnInfraredPositionUpdate(Vector2 point, Vector2 cameraLocation)
    {
        if (!PlayerAim.First.FollowsLight) return;
        PlayerAim.First.PointAt(point);
        SB_EventSystem.ins?.MoveSimulateMouseByInfrared(point);
    }

    private static void OnInfraredPositionUpdate2(Vector2[] points, Vector2[] cameraLocations)
    {
        OnInfraredPositionUpdate(points[0], cameraLocations[0]);
        PlayerAim.Second.PointAt(points[1]);
    }

    private ParamFloatValue CrosshairOf(PlayerType playerType)
        => playerType == PlayerType.FirstPlayer ? crosshairValue1P : crosshairValue2P;
}
