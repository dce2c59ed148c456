using ArclumeSDK.Handshake;
using ArclumeSDK.Protocol;
using ArclumeSDK.Virtual;
using Fletchwise.App.Settings;
using Fletchwise.Device;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Menus.Controller;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What players do with their bows and guns while one step between them and the game goes wrong. They do again what came to
/// nothing; so it has to end as if all had gone well.
/// </summary>
public sealed class BowEvening : IDisposable
{
    private const float RightDegrees = 0.6f;
    private const int MostTries = 4;
    private const string Key = "twelve-chars";

    private static readonly Dictionary<string, Action<BowEvening>> evenings = new()
    {
        ["new"] = static evening =>
        {
            evening.StumbleOnce();
            evening.Calibrate(DeviceCalibrateItem.Gyr, static bow => bow.HoldStill());
            evening.Calibrate(DeviceCalibrateItem.Mag, static bow => bow.Tumble());
            evening.Centre();
            evening.Shoot(3);
        },
        ["known"] = static evening =>
        {
            evening.Know(evening.bow);
            evening.StumbleOnce();
            evening.Centre();
            evening.Shoot(1);
            evening.Sleep();
            evening.Shoot(2);
        },
        ["two"] = static evening =>
        {
            evening.Know(evening.bow);
            evening.Know(evening.second);
            evening.Await();
            evening.StumbleOnce();
            evening.isForTwo = true;
            evening.second.RestoreLink();
            evening.Centre();
            evening.Shoot(1);
            evening.Sleep();
            evening.Shoot(2);
        },
        ["gun"] = static evening =>
        {
            evening.Know(evening.bow);
            CommonConfig.EnableDecryption = true;
            evening.game.Stage.Store.Set(BluetoothDecryptor.KeyKey, Key);
            evening.game.Find<DevicesHolder>().SwitchDeviceByType((int)AimDeviceType.PistolK7);
            Own.NeedDecryption = true;
            evening.StumbleOnce();
            evening.Shoot(1);
            evening.Insist(() => evening.bow.RemoveMagazine(), () => Magazine == BluetoothDeviceStatus.MagazineSeparation);
            evening.Insist(() => evening.bow.InsertMagazine(), () => Magazine == BluetoothDeviceStatus.MagazineLoading);
            evening.Shoot(2);
        },
    };

    private readonly VirtualController bow;
    private readonly VirtualController second = new("TAVRO", "C4:64:E3:00:00:02");
    private readonly StumblingRadio radio;
    private readonly GameStage game;
    private readonly int? step;
    private readonly int[] shots = new int[2];
    private bool isForTwo;

    private BowEvening(string name, Stumble how, int? step)
    {
        this.step = step;
        bow = new(name == "gun" ? "Pistol K7" : "TAVRO", "C4:64:E3:00:00:01") { Decryptor = new BluetoothDecryptor(Key) };
        radio = new StumblingRadio(new VirtualBluetooth(bow, second) { NeedsPauses = true }, how);
        second.PullLink();
        game = new GameStage(new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: radio);
        game.Stage.Scenes.Add("Quiet", static () => { });
        game.Load("Quiet");
        game.Find<ShootCheck>().Measured += _ => shots[0]++;
        PlayerAim.Second.Shot += _ => shots[1]++;
    }

    public static string[] Names => [.. evenings.Keys];

    private static BluetoothAim Own => BluetoothAim.ins!;

    private static BluetoothDeviceStatus? Magazine => ShootCheck.ins?.bluetoothDeviceStatus;

    /// <param name="step">the number of the one that goes wrong; null: none does</param>
    /// <returns>how all stands at the end; null: there were not so many steps</returns>
    public static string? Play(string name, Stumble how, int? step = null)
    {
        using var evening = new BowEvening(name, how, step);
        evenings[name](evening);
        return step is null || evening.radio.StepsLeft < 0 ? evening.Look() : null;
    }

    public void Dispose() => game.Dispose();

    private static float Off(int player, float pitch, float yaw)
        => PlayerAim.Of(player).NewTurn.AngleTo(Rotation.Euler(pitch, yaw));

    private void StumbleOnce() => radio.StepsLeft = step ?? int.MaxValue;

    private void Know(VirtualController one) => game.Stage.Store.Set(one.CalibrationKey, one.CalibrationRecord);

    private (int Player, VirtualController Bow)[] Hands() => isForTwo ? [(0, bow), (1, second)] : [(0, bow)];

    /// <summary>Until what they hold is linked and awake. Whoever reads that his was not found connects again.</summary>
    private void Await()
    {
        game.Wait(() =>
        {
            if (Own is { status: BluetoothStatusEnum.Connect, Progress: OwnLink.None }) Own.DoConnect();
            if (isForTwo && Own.status2P == BluetoothStatusEnum.Connect) Own.DoConnect2P();
            return Own is { curMac: not null, Commands.isStartUp: true } && (!isForTwo
                || Own.arclumeHelper2P is { } kit && kit.IsBluetoothModuleInited() && kit.GetMacAddress() is not null);
        }, 150);
        game.Advance(3);
    }

    private void Insist(Action act, Func<bool> isDone)
    {
        Await();
        for (var tries = 0; tries < MostTries && !isDone(); tries++)
        {
            act();
            game.Advance(1.5f);
            Await();
        }
    }

    private void Calibrate(DeviceCalibrateItem item, Action<VirtualController> move)
    {
        Await();
        DeviceCalibrateView.Create(item);
        game.Advance(0.3f);
        Insist(() =>
        {
            var panel = DeviceCalibrateView.ins!.Panel!;
            panel.BeginControl?.GameObject.Need<Button>().Invoke();
            move(bow);
            game.Wait(() => !panel.IsMeasuring, 40);
        }, static () => DeviceCalibrateView.ins is not { Panel.IsDone: false });
        DeviceCalibrateView.ins?.OnMenuBack();
        game.Advance(10); // until the bow was turned to its end
    }

    private void Centre()
    {
        foreach (var (player, one) in Hands())
        {
            one.AimAt(20, 0);
            Insist(() => one.PressKey(), () => Off(player, 0, 0) < RightDegrees);
        }
    }

    private void Shoot(int times)
    {
        for (; times > 0; times--)
        {
            foreach (var (player, one) in Hands())
            {
                var before = shots[player];
                Insist(() => one.Shoot(), () => shots[player] > before);
            }
        }
    }

    private void Sleep()
    {
        foreach (var (_, one) in Hands()) one.PullLink();
        game.Advance(15);
        foreach (var (_, one) in Hands()) one.RestoreLink();
    }

    private string Look()
    {
        radio.StepsLeft = int.MaxValue;
        Await();
        foreach (var (_, one) in Hands()) one.AimAt(26, -3);
        game.Advance(3);
        var sensor = game.Find<AimHandler>().m_axisHandler;
        return string.Join('\n',
        [
            $"first: {Own.status} {Own.curMac}, calibrated: {sensor.IsGyrCompleted()} {sensor.IsMagCompleted()}",
            $"second: {Own.status2P} {Own.arclumeHelper2P?.GetMacAddress()}",
            .. Hands().Select(hand => $"kept: {game.Stage.Store.Text(hand.Bow.CalibrationKey).Length > 0}, "
                + (Off(hand.Player, -3, 6) is > RightDegrees and var off ? $"aims {off:0.0} degrees off" : "aims right")),
            $"shots: {string.Join(' ', shots)}, battery: {PlayerAim.First.BatteryPercent} {PlayerAim.Second.BatteryPercent}",
            $"magazine: {Magazine}",
            $"errors: {string.Join(' ', game.Errors.Where(static error => !error.Contains(StumblingRadio.Refusal)))}",
        ]);
    }
}
