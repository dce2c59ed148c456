using System.Text.Json.Serialization;

namespace Fletchwise.App.Server;

/// <summary>One line of a ranking.</summary>
public sealed class RankEntry
{
    /// <summary>From 1 on.</summary>
    public int rankNum;

    public int userID;
    public int score;
    public int avatarID;
    public string avatarUrl = "";
    [JsonConverter(typeof(ForeignName))]
    public string nickname = "";

    /// <summary>Its code, unless a changed game has told the server something else.</summary>
    [JsonConverter(typeof(ForeignName))]
    public string country = "";
}
