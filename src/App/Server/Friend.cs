using System.Text.Json.Serialization;

namespace Fletchwise.App.Server;

/// <summary>Another player, as lists of friends, requests and found players tell of him.</summary>
public sealed class Friend
{
    /// <summary>0, unless he is a friend.</summary>
    public int friendID;

    /// <summary>0, unless he asks to be one.</summary>
    public int otherID;

    /// <summary>0, unless he is neither.</summary>
    public int id;

    public int avatarID;
    public string avatarUrl = "";
    [JsonConverter(typeof(ForeignName))]
    public string nickname = "";
    public bool online;

    /// <summary>When he left, in Unix milliseconds; 0: nobody knows</summary>
    public long offlineTime;

    /// <summary>Games that both played together, of a player who is recommended.</summary>
    public int playCount;

    /// <summary>Among friends, from 1 on; 0: the list is no ranking</summary>
    public int rankNum;

    /// <summary>Whatever list he stands in.</summary>
    public int PlayerID => friendID != 0 ? friendID : otherID != 0 ? otherID : id;
}
