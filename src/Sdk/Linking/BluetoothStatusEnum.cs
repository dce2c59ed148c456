/*
 * Names the stages of a link; an unset field reads None, because that is zero.
 */
namespace ArclumeSDK.Linking;

public enum BluetoothStatusEnum { None = 0, Connecting = 1, Connected = 2 }
