using ArclumeSDK.Bluetooth;
using ArclumeSDK.Permissions;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device;

/// <summary>
/// The machine's Bluetooth, in time with the game. What devices say arrives before anything else happens in a frame.
/// </summary>
[Order(-1000)]
public sealed class Radio(IBleAdapter adapter) : Component
{
    private static readonly Slot<Radio?> sole = new(static () => null);

    private double heardUntilSeconds;

    /// <summary>null: no game runs</summary>
    public static Radio? ins { get => sole.Value; private set => sole.Value = value; }

    public IBleAdapter Adapter => field ??= new SteadyBluetooth(adapter, Log);

    /// <summary>What the player has to allow before a scan.</summary>
    public IPermissionSystem Permissions { get; init; } = new DesktopPermissions();

    /// <summary>Whether a scan may begin. The player may have to be asked first, so the answer can come later.</summary>
    /// <param name="refused">gets the key of the text that says why not</param>
    public void AskToScan(Action allowed, Action<string> refused)
    {
        if (!Adapter.Enabled)
        {
            refused("ble-exception1");
            return;
        }

        var isAsking = new BluetoothHelperAndroid(Permissions, Log).RequestBluetoothPermissions(
            () => AskToScan(allowed, refused),
            name => refused(name.Contains("LOCATION") ? "ble-exception2" : "ble-exception3"));
        if (!isAsking) allowed();
    }

    protected override void OnCreated()
    {
        ins = this;
        heardUntilSeconds = Clock.RealSeconds;
    }

    protected override void OnFrame()
    {
        Adapter.Advance(Clock.RealSeconds - heardUntilSeconds);
        heardUntilSeconds = Clock.RealSeconds;
    }
}
