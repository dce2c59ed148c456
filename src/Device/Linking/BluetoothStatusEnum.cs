namespace Fletchwise.Device.Linking;

/// <summary><see cref="Connect"/>: ready to; the link stands only in <see cref="ConnectSuccess"/>.</summary>
public enum BluetoothStatusEnum { None, Connect, Connecting, ConnectSuccess, ConnectFail }
