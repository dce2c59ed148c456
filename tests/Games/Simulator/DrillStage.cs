/*
 * Sets up the simulator with one running drill, so that a test can shoot, aim and wait without
 * playing through the screens. The constructor loads the scene, prepares the drill, listens to the
 * gun's events and only then starts it. Everything works on the loader's current handle, and
 * Dispose ends the game beneath it.
 */
using System.Numerics;
using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Tests.Simulator;

/// <summary>A drill that has just begun, with whatever numbers a test wants.</summary>
internal sealed class DrillStage : IDisposable
{
    private readonly GameStage game = new();
    private readonly List<string> heard = [];

    /// <param name="firearm">null: the one of the controller</param>
    /// <param name="before">is done first; null: nothing</param>
    public DrillStage(BaseTrainInfo info, DifficultyType difficulty = DifficultyType.Standard, BaseFirearmData? firearm = null,
        Action? before = null)
    {
        game.Load(SimulatorScene.Name).Advance(0.1f);
        // Runs when the scene stands but no drill is prepared, so it can still change what the
        // preparation reads.
        before?.Invoke();
        Loader.PrepareTrain(info, difficulty);
        game.Advance(0.1f); // its place comes
        // The handle exists only after PrepareTrain, and the gun has to be in place before the
        // start.
        if (firearm is not null) Handle.InitGunData(firearm);
        // Listening begins before the start, so Heard also holds what the start itself tells. A
        // magazine put in is noted with its time, as in "key 2.5"; everything else by its key
        // alone.
        foreach (var key in (string[])[EventKey.OnShootWitchEmptyBullets, EventKey.OnShootWitchChamberEmpty,
                     EventKey.OnChamberStateUpdated, EventKey.OnMagazineStateChanged])
            EventCenter.GetInstance().RegisterEvent(key, data => heard.Add(
                data is MagazineStateEventData { state: MagazineState.ReLoad } put ? $"{key} {put.reloadedTime}" : key));
        Loader.StartTrainTask();
    }

    public BaseTrainHandle Handle => Loader.CurTrainHandle ?? throw new InvalidOperationException("No drill runs.");

    /// <summary>What was told since the last look.</summary>
    public string[] Heard
    {
        get
        {
            string[] all = [.. heard];
            // Each event is given out once; a second look without anything new returns an empty
            // array.
            heard.Clear();
            return all;
        }
    }

    /// <summary>
    /// Searched anew at each call, so after a hit the first sphere may be another one.
    /// </summary>
    public List<SphereShotTarget> Spheres => game.Stage.FindAll<SphereShotTarget>();

    private static TrainTaskLoader Loader => TrainTaskLoader.GetInstance();

    public double Metric(MetricsType type)
        => Handle.GetTrainResultData().GetMetrics(type)?.value ?? throw new ArgumentException($"{type} isn't listed.");

    public void Advance(float seconds) => game.Advance(seconds);

    /// <param name="target">null: beside everything</param>
    public void Shoot(BaseShotTarget? target = null) => Handle.OnShottedTarget(target, Vector2.Zero);

    /// <summary>As a camera would see it.</summary>
    public void AimAt(Vector3 place)
    {
        var eye = Camera.Main ?? throw new InvalidOperationException("Nobody looks.");
        // A gun has a light, and no mouse moves it here.
        GlobalData.MyDeviceMode = DeviceMode.Gun;
        game.Stage.Find<MouseArcher>()?.Destroy();
        // The place is turned into a point on the screen of the present camera. Nothing is told
        // until the game advances, so a frame has to follow.
        ReadOnlySpan<Vector2> seen = [eye.ToScreen(place).XY()];
        InfraredCameraHelper.GetInstance().See(seen);
    }

    /// <summary>
    /// Announces the device as if it had just been linked. Without a BluetoothAim nothing happens.
    /// </summary>
    public static void TakeInHand(BluetoothDeviceType device)
        => BluetoothAim.ins?.InvokeOnDeviceAndSystemInfoEvent(ConnectPlatform.PC, device);

    public void Dispose() => game.Dispose();
}
