using Fletchwise.Engine.Rendering;

namespace Fletchwise.Device.Linking;

/// <summary>How screens speak of the first player's link.</summary>
public static class BluetoothStatus
{
    private static readonly Color Linked = new(1, 243 / 255f, 103 / 255f), Busy = new(1, 165 / 255f, 0), Broken = new(1, 0, 0);

    /// <summary>The number of the text, and its colour.</summary>
    public static (int TextId, Color Color) GetStatusInfo(BluetoothStatusEnum status) => status switch
    {
        BluetoothStatusEnum.ConnectSuccess => (16, Linked),
        BluetoothStatusEnum.Connecting => (15, Busy),
        BluetoothStatusEnum.ConnectFail => (17, Broken),
        _ => (14, Color.White),
    };

    public static string GetStatusTextKey(BluetoothStatusEnum status) => status switch
    {
        BluetoothStatusEnum.Connect => "Connect_BLE_Connect",
        BluetoothStatusEnum.Connecting => "Connect_BLE_Connecting",
        BluetoothStatusEnum.ConnectSuccess => "Connect_BLE_Connected",
        BluetoothStatusEnum.ConnectFail => "Connect_BLE_Break",
        _ => "Connect_BLE_None",
    };

    public static bool IsAllConnected() => BluetoothAim.ins?.status == BluetoothStatusEnum.ConnectSuccess;
}
