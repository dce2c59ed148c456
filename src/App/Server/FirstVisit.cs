using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>
/// A friend's server has to stay the one that the game met first, also in later runs. What belongs to it lies under the
/// certificate that it has made for itself, for its address may change and can be typed in many ways.
/// </summary>
public static class FirstVisit
{
    private static Store Store => Stage.Current.Store;

    private static string Key => CommonConfig.KeyAtAddress("Fingerprint");

    /// <summary>Another server answers than last time.</summary>
    public static bool IsAnother => CommonConfig.Server is { } server && KnownServers.IsStranger(server);

    /// <summary>This machine doesn't know yet whose server it is; it may have shown somebody a picture or a text before.</summary>
    private static bool IsDue => CommonConfig.Server is { } server && Store.Text(Key) == ""
        && new Uri(server) is { IsLoopback: false, Scheme: "https" };

    /// <summary>Before anything is asked there.</summary>
    public static void Recall()
    {
        CommonConfig.ServerCertificate = null;
        if (CommonConfig.Server is not { } server) return;
        OwnValues.Part();
        KnownServers.Add(server, Store.Text(Key));
        Recognise(server);
    }

    /// <summary>
    /// The player trusts the server that answers now. What he has reached comes with him, but no secret: it may be another's.
    /// </summary>
    public static void Trust()
    {
        if (CommonConfig.Server is not { } server) return;
        var player = LoginMgr.myUserInfo.id;
        var end = OwnValues.EndFor(player);
        CommonConfig.ServerCertificate = null;
        // Of others nothing: their numbers may be somebody else's there.
        LoginMgr.myUserInfo.Keep();
        OwnValues.PassOn(player, end, player);
        Heritage.Leave(player);
        Store.Delete(Key);
        KnownServers.Add(server, "");
    }

    /// <summary>Before anybody signs in, an unknown server has to say who it is: the player may be known there.</summary>
    internal static IEnumerator<Wait> Greet(Func<IEnumerator<Wait>> next) => IsDue ? Meet(next) : next();

    private static IEnumerator<Wait> Meet(Func<IEnumerator<Wait>> next)
    {
        var reply = Http.Get(Gate.Address("/app/getUserAgreement"), Gate.ShortSeconds);
        try { yield return Wait.For(reply); }
        finally { reply.Cancel(); }

        // Whoever has mistyped its name learns it here, and once.
        if (reply.Status == 0 && UserPlayer._RetryLoginByTokenCount == 0)
            Stage.Current.Log.Warning($"Nobody answers at {CommonConfig.Server}: {reply.Failure}");
        // Until it has said who it is, the player would be somebody new there.
        if (Keep()) yield return TaskStarter.Start(next());
    }

    /// <summary>From now on the player is here who he was by other names of this server.</summary>
    /// <returns>false: it has not said yet who it is</returns>
    internal static bool Keep()
    {
        if (CommonConfig.Server is not { } server || KnownServers.FingerprintOf(server) is not { Length: > 0 } fingerprint)
            return false;

        Store.Set(Key, fingerprint);
        Recognise(server);
        Outbox.Instance.MoveIn();
        return true;
    }

    private static void Recognise(string server)
    {
        var before = CommonConfig.KeyAtServer("");
        CommonConfig.ServerCertificate = KnownServers.SelfMadeOf(server);
        var now = CommonConfig.KeyAtServer("");
        // What an account is made of belongs together: what came by another address first stays.
        if (now == before || Store.Keys.Any(key => key.EndsWith(now, StringComparison.Ordinal))) return;

        foreach (var key in Store.Keys.ToArray())
        {
            if (key == Key || !key.EndsWith(before, StringComparison.Ordinal)) continue;
            Store.Copy(key, key[..^before.Length] + now);
            Store.Delete(key);
        }
    }
}
