/*
 * Starts the managers in OnCreated, then loads the first hall and opens the first two screens in
 * OnStarted, which relies on them. Shots come from ShootCheck into MainShoot, which passes them to
 * the drill and then to the pointer. BluetoothAim reports the device, whose type decides whether
 * shots have to keep a pause. OnDestroyed takes back the handlers that InitExternalCallback has
 * hooked up.
 */
using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Screens;

namespace Fletchwise.Games.Simulator;

/// <summary>Opens the room, and brings it what the controller says.</summary>
public sealed class Main : MonoSingleton<Main>
{
    private const double SecondsBetweenGunShots = 0.2, SecondsBetweenArrows = 0.5;

    public FirearmDeviceType CurrentFirearmDevice { get; private set; }

    /// <summary>
    /// Made at its first use, since an initializer can't read Clock of the instance.
    /// </summary>
    private ShotPause Pause => field ??= new(Clock);

    /// <summary>Where the weapon points now is the middle of the screen.</summary>
    public void ResetAim() => PlayerAim.First.Centre();

    public void MainShoot(float speed)
    {
        var seconds = GlobalData.IsGun ? SecondsBetweenGunShots : SecondsBetweenArrows;
        // For a K52 the pause isn't even asked. For the others a shot that comes too early is
        // dropped for the drill and the pointer alike.
        if (CurrentFirearmDevice != FirearmDeviceType.K52 && !Pause.Take(seconds)) return;

        // After a click nothing is hovered any more, and the drill would take the same shot.
        TrainTaskLoader.GetInstance().Shoot(speed);
        VirtualMouse.GetInstance().OnShooting(speed);
    }

    protected override void OnCreated()
    {
        SoundManager.GetInstance().InitManager();
        ScreenEffectManager.GetInstance().InitManager();
        VirtualMouse.GetInstance().InitManager();
        UIManager.GetInstance().InitManager();
        UserManager.GetInstance().InitManager();
        // Last, because a shot that comes in uses VirtualMouse, which has to be set up by then.
        InitExternalCallback();
    }

    protected override void OnStarted()
    {
        SimulatorCard.Card.Begin();
        // The list stands before a hall, and most drills begin there.
        TrainTaskLoader.GetInstance().LoadEnvironmentScene(SimulatorPlaces.GridHall);
        SimulatorPlaces.Prepare(Stage.Scenes);
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        // UIManager knows its screens since OnCreated; before that, ShowUIView would return null
        // for each name.
        UIManager.GetInstance().ShowUIView(nameof(CursorUIView), CursorType.UICursor);
        UIManager.GetInstance().ShowUIView(nameof(TrainTaskInfoUIView));
    }

    protected override void OnDestroyed()
    {
        // Either source may be missing, here as when hooking up, so each is asked for by itself.
        if (ShootCheck.ins is { } shots) shots.OnGameShoot -= MainShoot;
        if (BluetoothAim.ins is not { } link) return;
        link.OnBleDeviceState -= OnBleDeviceState;
        link.OnDeviceAndSystemInfoEvent -= OnDeviceAndSystemInfoEvent;
    }

    private void InitExternalCallback()
    {
        if (ShootCheck.ins is { } shots) shots.OnGameShoot += MainShoot;
        if (BluetoothAim.ins is not { } link) return;
        link.OnBleDeviceState += OnBleDeviceState;
        link.OnDeviceAndSystemInfoEvent += OnDeviceAndSystemInfoEvent;
        // Asked only once both handlers are hooked up, so that an event raised during this call is
        // heard.
        link.GetDeviceAndSystemInfoEvent();
    }

    // Its own, to be taken back at the end: the loader may be gone by then.
    private static void OnBleDeviceState(BluetoothDeviceType device, BluetoothDeviceStatus status)
        => TrainTaskLoader.GetInstance().ChangedMagazineStatus(device, status);

    private void OnDeviceAndSystemInfoEvent(ConnectPlatform connectPlatform, BluetoothDeviceType bleDeviceType)
    {
        Log.Info($"[Main]OnDeviceAndSystemInfoEvent：{connectPlatform},bleDeviceType：{bleDeviceType}");
        // Pistol1 counts as a K3. A type that isn't listed keeps the last value: after a RifleK52
        // it stays K52, and shots still need no pause.
        CurrentFirearmDevice = bleDeviceType switch
        {
            BluetoothDeviceType.Pistol1 or BluetoothDeviceType.PistolK3 => FirearmDeviceType.K3,
            BluetoothDeviceType.PistolK7 => FirearmDeviceType.K7,
            BluetoothDeviceType.RifleK52 => FirearmDeviceType.K52,
            _ => CurrentFirearmDevice,
        };
    }
}
