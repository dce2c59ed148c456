namespace ArclumeSDK.Protocol;

/// <summary>What a controller tells of itself and its parts. A code that nobody knows changes nothing.</summary>
public static class DeviceFrame
{
    public static BluetoothDeviceType ModelIn(ReadOnlySpan<byte> info, BluetoothDeviceType known) => info[1] switch
    {
        1 => BluetoothDeviceType.TAVROPro,
        2 => BluetoothDeviceType.MELQORAPro,
        3 => BluetoothDeviceType.PistolK3,
        4 => BluetoothDeviceType.VESKAR,
        5 => BluetoothDeviceType.PistolK7,
        6 => BluetoothDeviceType.RifleK52,
        _ => known,
    };

    public static ConnectPlatform PlatformIn(ReadOnlySpan<byte> info, ConnectPlatform known)
        => info[2] is >= 1 and <= 3 ? (ConnectPlatform)info[2] : known;

    /// <summary>Of a gun's magazine or chamber.</summary>
    public static BluetoothDeviceStatus StatusIn(ReadOnlySpan<byte> frame) => (Frame.KindOf(frame), frame[1]) switch
    {
        (FrameKind.Magazine, 0) => BluetoothDeviceStatus.MagazineSeparation,
        (FrameKind.Magazine, 1) => BluetoothDeviceStatus.MagazineLoading,
        (FrameKind.Chamber, 0) => BluetoothDeviceStatus.ChamberEmpty,
        (FrameKind.Chamber, 1) => BluetoothDeviceStatus.Chambered,
        _ => BluetoothDeviceStatus.None,
    };

    /// <summary>Only guns have magazines: one that hasn't told its model yet is one of them.</summary>
    public static BluetoothDeviceType GunOr(BluetoothDeviceType told)
        => told == BluetoothDeviceType.NONE ? BluetoothDeviceType.Pistol1 : told;
}
