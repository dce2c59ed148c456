using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;

namespace Fletchwise.Games.Duck.Screen;

/// <summary>Brings the aim and the shots of the controller into the hunt.</summary>
public sealed class ArclumeController : Component, IShotReceiver, IAimCentre
{
    private static readonly Slot<ArclumeController?> sole = new(static () => null);

    private const double SecondsBetweenShots = 1, SecondsBetweenGunShots = 0.2;

    private double _lastShootTime = double.NegativeInfinity;
    private Action unsubscribe = static () => { };

    /// <summary>null: no ducks are hunted</summary>
    public static ArclumeController? Instance { get => sole.Value; private set => sole.Value = value; }

    public static void ResetAim() => AutoResetView.DoIdentity();

    public void OnShooting(float speed)
    {
        if (Clock.GameSeconds == 0 || Clock.Scale == 0) return;
        var pause = GlobalData.MyDeviceMode == DeviceMode.Gun ? SecondsBetweenGunShots : SecondsBetweenShots;
        // Rounded: ten frames of a tenth are a second.
        if (Math.Round(Clock.RealSeconds - _lastShootTime, 3) < pause) return;
        _lastShootTime = Clock.RealSeconds;
        GameManager.Instance?.OnModuleShooting(speed, bAddCount: true);
    }

    void IShotReceiver.OnShot(float metersPerSecond) => OnShooting(metersPerSecond);

    /// <summary>A camera that sees the aim has a middle of its own.</summary>
    bool IAimCentre.Centre()
    {
        if (AimHandler.bRuning9Axis()) return false;
        InfraredDemo.ins?.OnClick_SetAdjustPointsOffset_full();
        return true;
    }

    protected override void OnCreated()
    {
        Instance = this;
        ShootCheck.ins?.Shooters.Add(this, ShotRank.DuckHunt);
        AimHandler.ins?.Centres.Add(this);
    }

    protected override void OnStarted()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        if (AimHandler.bRuning9Axis() && CameraToLook.ins is { } rig)
        {
            rig.onParseRotation += OnRotationUpdate;
            unsubscribe = () => rig.onParseRotation -= OnRotationUpdate;
            return;
        }

        var camera = InfraredCameraHelper.GetInstance();
        camera.OnPositionUpdate += OnScreenPointUpdate;
        unsubscribe = () => camera.OnPositionUpdate -= OnScreenPointUpdate;
    }

    protected override void OnDestroyed() => unsubscribe();

    private static void OnRotationUpdate(Quaternion rotation) => GameManager.Instance?.OnModuleRotationUpdate(rotation);

    private static void OnScreenPointUpdate(Vector2 point, Vector2 cameraLocation)
    {
        if (CrossHair.Instance is { } crossHair) crossHair.Point = point;
    }
}
