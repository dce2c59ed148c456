namespace ArclumeSDK.Permissions;

/// <summary>A desktop asks for nothing.</summary>
public sealed class DesktopPermissions : IPermissionSystem
{
    public int ApiLevel => 0;

    public bool IsGranted(string permission) => true;

    public void Request(IReadOnlyList<string> permissions, Action<string, PermissionAnswer> answered)
    {
        foreach (var permission in permissions) answered(permission, PermissionAnswer.Granted);
    }
}
