using System.Text.Json;

namespace Fletchwise.App.Accounts;

/// <summary>The signed-in player's line to the server.</summary>
public interface ISession
{
    /// <summary>Sends and waits for no answer.</summary>
    /// <param name="method">as "userComp.saveGuideRecord"</param>
    void Call(string method, params object[] arguments);

    /// <summary>Sends, and hands over the answer on the main thread.</summary>
    void Ask(string method, Action<JsonElement> answered, params object[] arguments);

    /// <summary>The player is signed in, and the own record is here.</summary>
    bool IsReady { get; }

    /// <summary>Somebody would like to be a friend.</summary>
    bool HasFriendRequest { get; }
}
