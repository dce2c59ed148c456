namespace ArclumeSDK.Protocol;

public enum BluetoothDeviceStatus { None = 0, MagazineSeparation = 1, MagazineLoading = 2, Chambered = 3, ChamberEmpty = 4 }
