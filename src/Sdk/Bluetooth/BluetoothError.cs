/*
 * Tells why Bluetooth work was refused; Radio.AskToScan answers with 1 to 3.
 */
namespace ArclumeSDK.Bluetooth;

public enum BluetoothError
{
    Unknown = 0,
    BluetoothNotEnabled = 1,
    LocationPermissionNotGranted = 2,
    ScanPermissionNotGranted = 3,
    ScanNotFoundTargetDevice = 4,
    MacAddressAndDeviceMismatch = 5,
}
