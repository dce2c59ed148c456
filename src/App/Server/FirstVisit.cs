using Fletchwise.App.Settings;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Server;

/// <summary>A friend's server has to stay the one that the game met first, also in later runs.</summary>
public static class FirstVisit
{
    private static string Key => CommonConfig.KeyAtServer("Fingerprint");

    /// <summary>Before anything is asked there.</summary>
    public static void Recall()
    {
        if (CommonConfig.Server is { } server) KnownServers.Add(server, Stage.Current.Store.Text(Key));
    }

    internal static void Keep()
    {
        if (CommonConfig.Server is { } server && KnownServers.FingerprintOf(server) is { Length: > 0 } fingerprint)
            Stage.Current.Store.Set(Key, fingerprint);
    }
}
