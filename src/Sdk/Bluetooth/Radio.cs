using ArclumeSDK.Permissions;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Bluetooth;

/// <summary>
/// Bluetooth, in time with the game: the machine's own, and that of the mouse. What devices say arrives before anything else
/// happens in a frame.
/// </summary>
[Order(-1000)]
public sealed class Radio(IBleAdapter adapter) : Component
{
    private static readonly Slot<Radio?> sole = new(static () => null);

    private double heardUntilSeconds;

    /// <summary>The machine's; null: no game runs</summary>
    public static Radio? ins { get => sole.Value; private set => sole.Value = value; }

    public IBleAdapter Adapter => field ??= new SteadyBluetooth(adapter, Log);

    /// <summary>What the player has to allow before a scan.</summary>
    public IPermissionSystem Permissions { get; } = adapter as IPermissionSystem ?? new DesktopPermissions();

    /// <summary>A device needs time between what it is told; a virtual one doesn't.</summary>
    /// <param name="radio">null: the machine's</param>
    public static float Pause(float seconds, Radio? radio = null)
        => (radio ?? ins) is { Adapter.NeedsPauses: false } ? 0 : seconds;

    /// <summary>Whether a scan may begin. The player may have to be asked first, so the answer can come later.</summary>
    public void AskToScan(Action allowed, Action<BluetoothError> refused)
    {
        if (!Adapter.Enabled)
        {
            refused(BluetoothError.BluetoothNotEnabled);
            return;
        }

        var isAsking = new BluetoothHelperAndroid(Permissions, Log).RequestBluetoothPermissions(
            () => AskToScan(allowed, refused),
            name => refused(name.Contains("LOCATION")
                ? BluetoothError.LocationPermissionNotGranted
                : BluetoothError.ScanPermissionNotGranted));
        if (!isAsking) allowed();
    }

    protected override void OnCreated()
    {
        // The first one is the machine's.
        ins ??= this;
        heardUntilSeconds = Clock.RealSeconds;
    }

    protected override void OnFrame()
    {
        Adapter.Advance(Clock.RealSeconds - heardUntilSeconds);
        heardUntilSeconds = Clock.RealSeconds;
    }
}
