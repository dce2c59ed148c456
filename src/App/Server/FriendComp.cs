using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>
/// The player's friends, at the server. A list that doesn't come leaves things as they are: nobody is told, and nothing waits.
/// </summary>
public sealed class FriendComp : Singleton<FriendComp>
{
    /// <returns>false: the player is not signed in, as of all that asks here</returns>
    public bool getMyFriends(Action<List<Friend>> callback) => Ask("getMyFriends", callback);

    /// <summary>Who would like to be one.</summary>
    public bool getFriendRequestList(Action<List<Friend>> callback) => Ask("getFriendRequestList", callback);

    public bool getFriendRecommendList(Action<List<Friend>> callback) => Ask("getFriendRecommendList", callback);

    /// <param name="text">as the player typed it</param>
    public bool searchPlayersByID(string text, Action<List<Friend>> callback) => Ask("searchPlayersByID", callback, text);

    public bool requestAddFriend(int userID) => Tell(userID, "requestAddFriend", userID);

    public bool decideAddFriend(bool agree, int otherID) => Tell(otherID, "decideAddFriend", agree, otherID);

    /// <param name="callback">whether he was one</param>
    public bool deleteMyFriend(int friendID, Action<bool> callback) => Ask("deleteMyFriend", callback, friendID);

    /// <summary>The player sees at once that it is done: so it has to arrive, also when the line breaks on the way.</summary>
    private static bool Tell(int other, string name, params object[] arguments)
        => UserPlayer.ins is { loginAuthed: true } && Outbox.Instance.Send($"{name} {other}", "friendComp." + name, arguments);

    private static bool Ask(string name, Delegate? callback, params object[] arguments)
        => UserPlayer.ins?.call("friendComp." + name, arguments, callback) ?? false;
}
