using Fletchwise.App.Server;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>
/// Shows a developer on another machine what a controller says: whoever has one linked here sends its raw frames to a relay, and
/// whoever has none takes those that come from there. Nothing leaves the machine unless a relay was named.
/// </summary>
public sealed class BluetoothClient(string serverIP) : Component
{
    /// <summary>Of a frame: whose it is.</summary>
    public const byte Aim = 0, Shot = 1;

    private static readonly Slot<BluetoothClient?> sole = new(static () => null);

    /// <summary>null: no relay was named</summary>
    public static BluetoothClient? ins { get => sole.Value; private set => sole.Value = value; }

    public BleDebugClient client { get; } = new();

    public static void UploadData(byte sign, ReadOnlySpan<byte> frame)
    {
        if (ins is { client: { isValid: true } relay }) relay.call("uploadData", [$"{sign}", ListOf(frame)]);
    }

    public static void UploadError(IEnumerable<string> errors)
    {
        if (ins is { client: { isValid: true } relay }) relay.call("showError", [string.Join('\n', errors)]);
    }

    /// <summary>A frame from another machine.</summary>
    internal static void Dispatch(byte sign, ReadOnlySpan<byte> frame)
    {
        if (sign == Shot) BluetoothShoot.ins?.handleDataBytes(frame);
        // Two hands can't lead one aim.
        else if (sign == Aim && BluetoothAim.ins is not { status: BluetoothStatusEnum.ConnectSuccess })
            AimHandler.ins?.OnDataReceived(frame);
    }

    protected override void OnCreated()
    {
        ins = this;
        KdEngine.bootNew($"ws://{serverIP}:9888/BLE", client);
    }

    private static string ListOf(ReadOnlySpan<byte> frame)
    {
        var parts = new string[frame.Length];
        for (var i = 0; i < parts.Length; i++) parts[i] = $"{frame[i]}";
        return string.Join(',', parts);
    }
}
