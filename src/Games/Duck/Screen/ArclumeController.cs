/*
 * Passes the controller's aim and shots on to Rules. OnCreated joins the list of shooters, and
 * shots then enter through OnShot; OnShooting drops those that come while time stands still or too
 * soon after the last. OnStarted picks one source of aim: rotations, which Rules handles, or
 * screen points, which move the crosshair directly. It leaves the matching way out in unsubscribe,
 * which OnDestroyed runs.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;

namespace DuckHunter;

/// <summary>Brings the aim and the shots of the controller into the hunt.</summary>
public sealed class ArclumeController : Component, IShotReceiver
{
    private const double SecondsBetweenShots = 1, SecondsBetweenGunShots = 0.2;

    /// <summary>
    /// Minus infinity lets the first shot pass, whatever the clock says.
    /// </summary>
    private double _lastShootTime = double.NegativeInfinity;
    /// <summary>
    /// Does nothing until OnStarted replaces it, so OnDestroyed can call it without a check.
    /// </summary>
    private Action unsubscribe = static () => { };

    /// <summary>null: no ducks are hunted</summary>
    public static ArclumeController? Instance => GameManager.Instance?.Get<ArclumeController>();

    public required GameManager Rules { get; init; }

    public static void ResetAim() => AutoResetView.DoIdentity();

    public void OnShooting(float speed)
    {
        if (Clock.GameSeconds == 0 || Clock.Scale == 0) return;
        var pause = GlobalData.MyDeviceMode == DeviceMode.Gun ? SecondsBetweenGunShots : SecondsBetweenShots;
        // Rounded: ten frames of a tenth are a second.
        if (Math.Round(Clock.RealSeconds - _lastShootTime, 3) < pause) return;
        // Set for accepted shots alone: one that came too early does not lengthen the wait.
        _lastShootTime = Clock.RealSeconds;
        Rules.OnModuleShooting(speed, bAddCount: true);
    }

    void IShotReceiver.OnShot(float metersPerSecond) => OnShooting(metersPerSecond);

    protected override void OnCreated() => ShootCheck.ins?.Shooters.Add(this, ShotRank.DuckHunt);

    protected override void OnStarted()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        if (AimHandler.bRuning9Axis() && CameraToLook.ins is { } rig)
        {
            rig.onParseRotation += Rules.OnModuleRotationUpdate;
            unsubscribe = () => rig.onParseRotation -= Rules.OnModuleRotationUpdate;
            return;
        }

        var camera = InfraredCameraHelper.GetInstance();
        camera.OnPositionUpdate += OnScreenPointUpdate;
        unsubscribe = () => camera.OnPositionUpdate -= OnScreenPointUpdate;
    }

    protected override void OnDestroyed() => unsubscribe();

    private void OnScreenPointUpdate(Vector2 point, Vector2 cameraLocation) => Rules.CrossHair.Point = point;
}
