using Fletchwise.Engine.Logging;

namespace ArclumeSDK.Permissions;

/// <summary>Asks for one permission at a time.</summary>
public sealed class PermissionManager(IPermissionSystem system, Log log)
{
    public bool Has(string permission) => system.IsGranted(permission);

    public void Request(string permission, Action? onGranted = null, Action? onDenied = null, Action? onDontAsk = null)
    {
        if (Has(permission))
        {
            log.Info($"[Permission] Already Granted: {permission}");
            onGranted?.Invoke();
            return;
        }

        log.Info($"[Permission] Request: {permission}");
        system.Request([permission], (_, answer) =>
        {
            log.Info($"[Permission] {answer}: {permission}");
            (answer switch
            {
                PermissionAnswer.Granted => onGranted,
                PermissionAnswer.Denied => onDenied,
                _ => onDontAsk,
            })?.Invoke();
        });
    }
}
