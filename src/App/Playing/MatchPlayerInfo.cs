using System.Text.Json.Serialization;
using Fletchwise.App.Server;

namespace Fletchwise.App.Playing;

/// <summary>One of the players of an online match.</summary>
public sealed class MatchPlayerInfo
{
    public int playerID;
    public int avatarID;
    public string avatarUrl = "";
    [JsonConverter(typeof(ForeignName))]
    public string nickname = "";
}
