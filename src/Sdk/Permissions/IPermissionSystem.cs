namespace ArclumeSDK.Permissions;

/// <summary>What the platform wants its user to be asked. The answers come on the main thread, one for each permission.</summary>
public interface IPermissionSystem
{
    /// <summary>The mobile platform's level; 0 where nobody has to be asked.</summary>
    int ApiLevel { get; }

    bool IsGranted(string permission);

    void Request(IReadOnlyList<string> permissions, Action<string, PermissionAnswer> answered);
}
