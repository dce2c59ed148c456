using Fletchwise.Engine.Logging;

namespace ArclumeSDK.Permissions;

/// <summary>Asks for what a scan needs in two rounds: first the location, then Bluetooth itself.</summary>
public sealed class BluetoothHelperAndroid(IPermissionSystem system, Log log)
{
    private static readonly string[] Location =
        ["android.permission.ACCESS_COARSE_LOCATION", "android.permission.ACCESS_FINE_LOCATION"];

    private static readonly string[] Bluetooth = ["android.permission.BLUETOOTH", "android.permission.BLUETOOTH_ADMIN"];

    private static readonly string[] NearbyDevices =
        ["android.permission.BLUETOOTH_SCAN", "android.permission.BLUETOOTH_ADVERTISE", "android.permission.BLUETOOTH_CONNECT"];

    /// <summary>False: everything is granted already, and nobody is called.</summary>
    public bool RequestBluetoothPermissions(Action? onAllGranted, Action<string>? onDenied)
    {
        var (first, second) = system.ApiLevel switch
        {
            > 30 => (Location, NearbyDevices),
            > 22 => (Location, Bluetooth),
            _ => ([], []),
        };
        if (IsPermissionsGranted(first) && IsPermissionsGranted(second)) return false;

        RequestUserPermissions(first, () => RequestUserPermissions(second, onAllGranted, onDenied), onDenied);
        return true;
    }

    public bool IsPermissionsGranted(IEnumerable<string> permissions) => permissions.All(system.IsGranted);

    /// <summary>Asks for those that are missing. Only the first refusal is reported.</summary>
    public void RequestUserPermissions(IEnumerable<string> permissions, Action? onAllGranted, Action<string>? onDenied)
    {
        var missing = permissions.Where(permission => !system.IsGranted(permission)).ToList();
        if (missing.Count == 0)
        {
            onAllGranted?.Invoke();
            return;
        }

        var isRefused = false;
        system.Request([.. missing], (permission, answer) =>
        {
            if (answer == PermissionAnswer.Granted)
            {
                log.Info($"用户同意{permission}");
                if (missing.Remove(permission) && missing.Count == 0) onAllGranted?.Invoke();
                return;
            }

            log.Warning((answer == PermissionAnswer.Denied ? "用户拒绝" : "用户拒绝且要求不再询问") + permission);
            if (!isRefused) onDenied?.Invoke(permission);
            isRefused = true;
        });
    }
}
