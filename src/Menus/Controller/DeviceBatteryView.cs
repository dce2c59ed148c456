using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Home;

namespace Fletchwise.Menus.Controller;

/// <summary>Keeps what the first player's controller said last of its battery, and asks one that has gone quiet.</summary>
public sealed class DeviceBatteryView : Component
{
    private const double SecondsBetweenFirstLooks = 1, SecondsBetweenLooks = 5;
    private const long QuietMilliseconds = 5000;

    // One that never stops talking says nothing of its battery by itself, and an evening is long.
    private const double OldSeconds = 60;

    private static readonly Slot<DeviceBatteryView?> sole = new(static () => null);

    private double lookedSeconds, toldSeconds;

    /// <summary>null: nobody has been at home yet</summary>
    public static DeviceBatteryView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>In percent; null: it has not told yet</summary>
    public int? batteryValue { get; private set; } = PlayerAim.First.BatteryPercent;

    /// <param name="milliseconds">since it said anything</param>
    public static bool IsQuiet(long milliseconds) => milliseconds > QuietMilliseconds;

    public void RenderBattery(int deviceID, int value)
    {
        (batteryValue, toldSeconds) = (value, Clock.RealSeconds);
        HomeView.ins?.RenderBattery(deviceID, value);
    }

    protected override void OnCreated()
    {
        if (ins.Exists())
        {
            GameObject.Destroy();
            return;
        }

        ins = this;
        GameObject.Persist();
        lookedSeconds = toldSeconds = Clock.RealSeconds;
        PlayerAim.First.BatteryChanged += Render;
    }

    protected override void OnFrame()
    {
        var now = Clock.RealSeconds;
        if (now - lookedSeconds < (batteryValue is null ? SecondsBetweenFirstLooks : SecondsBetweenLooks)) return;
        lookedSeconds = now;
        var isQuiet = AimHandler.ins?.hasDataTime is { } heard && IsQuiet(Clock.UnixMilliseconds - heard);
        if (batteryValue is null || isQuiet || now - toldSeconds > OldSeconds) BluetoothAim.ins?.Commands.RequestBattery();
        HomeView.ins?.RenderBattery2();
    }

    protected override void OnDestroyed()
    {
        if (ins != this) return;
        ins = null;
        PlayerAim.First.BatteryChanged -= Render;
    }

    private void Render(int percent) => RenderBattery((int)BluetoothPlayer.FIRST_PLAYER, percent);
}
