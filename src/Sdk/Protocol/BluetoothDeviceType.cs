namespace ArclumeSDK.Protocol;

public enum BluetoothDeviceType
{
    NONE = -1,
    TAVROPro = 0,
    MELQORAPro = 1,
    Pistol1 = 2, // a gun that has not told its model yet
    PistolK3 = 3,
    VESKAR = 4,
    PistolK7 = 5,
    RifleK52 = 6,
}
