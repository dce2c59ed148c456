using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Accounts;

/// <summary>
/// What somebody reached without an account of his own goes over to the first new account on this machine, once.
/// </summary>
internal static class Heritage
{
    private const int Nobody = -1;
    private const string HeirKey = "HeirOf_0";

    private static Store Store => Stage.Current.Store;

    private static string WaitingKey => CommonConfig.KeyAtServer("Heritage");

    /// <summary>Whoever played without a server has the number 0. Once he has an heir, this server's guest waits.</summary>
    private static int FirstToWait => !Store.Has(HeirKey) ? 0 : OwnAccount.Player is > 0 and var guest ? guest : Nobody;

    /// <summary>
    /// A player's account is out of reach: the next one on this machine goes on from what he has reached, also if another has
    /// taken that over before.
    /// </summary>
    /// <param name="player">0: nobody was known yet</param>
    public static void Leave(int player)
    {
        if (player != 0) Store.Set(WaitingKey, player);
    }

    /// <param name="heir">as the server knows him: an account that was used before takes over nothing</param>
    /// <returns>false: there was nothing to take over</returns>
    public static bool GoesTo(UserInfo heir)
    {
        var from = Store.Whole(WaitingKey, FirstToWait);
        if (from == Nobody || !heir.IsNew) return false;

        // A server that lost its players gets them back with all they reached.
        var old = UserInfo.LoadLocal(from);
        // Without an account he was called what the language of that time calls a player.
        if (old is { id: 0 }) GivenName.GoesTo(old);
        if (old is not null) heir.TakeOver(old);
        // Whoever wanted his account gone leaves nothing.
        if (from != heir.id && (old is not null || from == 0)) OwnValues.PassOn(from, OwnValues.EndFor(from), heir.id);
        Outbox.Instance.PassOn(from, heir.id);
        if (from == 0) Store.Set(HeirKey, heir.id);
        // Whoever registers later keeps what he reached with the account that the game had made for him.
        Store.Set(WaitingKey, OwnAccount.IsLeft ? Nobody : heir.id);
        return old is not null;
    }
}
