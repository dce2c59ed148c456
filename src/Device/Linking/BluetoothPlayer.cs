namespace Fletchwise.Device.Linking;

/// <summary>Whose controller the device pages work on.</summary>
public enum BluetoothPlayer { FIRST_PLAYER, SECOND_PLAYER }
