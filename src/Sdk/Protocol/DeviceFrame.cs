namespace ArclumeSDK.Protocol;

/// <summary>What a controller tells of itself and its parts. A code that nobody knows changes nothing.</summary>
public static class DeviceFrame
{
    // The first says 1 of itself, the next one 2.
    private static readonly (string Name, BluetoothDeviceType Type)[] models =
    [
        ("TAVRO Pro", BluetoothDeviceType.TAVROPro), ("MELQORA Pro", BluetoothDeviceType.MELQORAPro),
        ("Pistol K3", BluetoothDeviceType.PistolK3), ("VESKAR", BluetoothDeviceType.VESKAR),
        ("Pistol K7", BluetoothDeviceType.PistolK7), ("Rifle K52", BluetoothDeviceType.RifleK52),
    ];

    public static BluetoothDeviceType ModelIn(ReadOnlySpan<byte> info, BluetoothDeviceType known)
        => info[1] is > 0 and var number && number <= models.Length ? models[number - 1].Type : known;

    /// <param name="number">as a model says it of itself</param>
    public static string NameOf(byte number) => models[number - 1].Name;

    /// <summary>0: a model that says nothing of itself, as the bows that aim by the motion sensor alone</summary>
    public static byte NumberOf(string name) => (byte)(Array.FindIndex(models, model => model.Name == name) + 1);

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
