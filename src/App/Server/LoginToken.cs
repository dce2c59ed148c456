using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Server;

/// <summary>
/// Lets the game in without a password. Its parts are divided by "&amp;": the third says where the business server is, the others
/// are the server's own affair.
/// </summary>
public static class LoginToken
{
    private const string Key = "LoginToken";

    /// <summary>Empty: nobody is signed in.</summary>
    public static string Value => Stage.Current.Store.Secret(CommonConfig.KeyAtServer(Key));

    /// <summary>The player signed in by himself: the next session is his, and no other account takes his place.</summary>
    /// <returns>false: it names no business server, so nobody is signed in</returns>
    public static bool Accept(string token)
    {
        if (!Keep(token)) return false;
        OwnAccount.IsLeft = true;
        return true;
    }

    /// <summary>Notes where the session goes on.</summary>
    /// <returns>false: it names no business server</returns>
    internal static bool Keep(string token)
    {
        if (token.Split('&') is not [_, _, { Length: > 0 } address, ..]) return false;
        CommonConfig.businessServerWsURL = address;
        FirstVisit.Keep();
        Stage.Current.Store.SetSecret(CommonConfig.KeyAtServer(Key), token);
        return true;
    }

    public static void Delete()
    {
        CommonConfig.businessServerWsURL = "";
        Stage.Current.Store.Delete(CommonConfig.KeyAtServer(Key));
    }
}
