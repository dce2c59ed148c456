using System.Globalization;
using System.Text.RegularExpressions;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Accounts;

/// <summary>
/// What this machine keeps of each player beside his record: his controllers, his bag, his best score at the ducks, what he was
/// told. All servers count their players from the same number: away from home a key names the server, too.
/// </summary>
public static partial class OwnValues
{
    private const string ArePartedKey = "AreServersParted";

    private static Store Store => Stage.Current.Store;

    /// <summary>Of who plays now.</summary>
    /// <param name="before">his number; ends in '-', '_' or ',': else it doesn't go along when he registers</param>
    public static string KeyOf(string before, string after = "") => KeyOf(LoginMgr.myUserInfo.id, before, after);

    internal static string KeyOf(int player, string before, string after = "") => $"{before}{player}{after}{EndFor(player)}";

    /// <summary>How the keys of a player end at this server.</summary>
    internal static string EndFor(int player)
        // Whoever plays without a server is the same at every server.
        => player == 0 ? "" : CommonConfig.KeyAtServer("");

    /// <summary>Another account speaks for the player from now on, here or at the server that comes.</summary>
    /// <param name="end">of the keys that he had, see <see cref="EndFor"/></param>
    internal static void PassOn(int from, string end, int to)
    {
        foreach (var (key, own) in Find(from, end, to, EndFor(to)))
            // A server that lost its players gives their numbers anew: nobody's best score gets worse by it.
            if (Store.Whole(key) >= Store.Whole(own)) Store.Copy(key, own);
    }

    /// <summary>
    /// Earlier versions kept them under the number alone. Nobody can say any more who of several reached what: each goes on from it.
    /// </summary>
    internal static void Part()
    {
        if (Store.Has(ArePartedKey)) return;
        Store.Set(ArePartedKey, 1);
        foreach (var record in Store.Keys.ToArray())
        {
            if (RecordAway().Match(record) is not { Success: true } match) continue;
            var player = int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture);
            foreach (var (key, own) in Find(player, "", player, match.Groups[2].Value))
                // What somebody is called was always kept apart.
                if (!Store.Has(own) && !key.StartsWith("Given", StringComparison.Ordinal)) Store.Copy(key, own);
        }
    }

    /// <summary>Each key of a player, and what it is called for another.</summary>
    private static List<(string Key, string Own)> Find(int from, string end, int to, string endThere)
    {
        var number = from.ToString(CultureInfo.InvariantCulture);
        var found = new List<(string, string)>();
        foreach (var key in Store.Keys)
            if (key.EndsWith(end, StringComparison.Ordinal) && OwnKey().Match(key[..^end.Length]) is { Success: true } match
                && match.Groups[2].Value == number)
                found.Add((key, $"{match.Groups[1]}{to}{match.Groups[3]}{endThere}"));
        return found;
    }

    /// <summary>They end in the player's number, or name a model or a version behind it.</summary>
    [GeneratedRegex(@"^(?!UserInfo_)([^@]*?(?:[-_,]|Of))(\d+)([-_]\w+)?$")]
    private static partial Regex OwnKey();

    [GeneratedRegex("^UserInfo_([0-9]{1,9})(@.+)$")]
    private static partial Regex RecordAway();
}
