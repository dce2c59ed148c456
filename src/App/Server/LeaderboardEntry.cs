using System.Text.Json.Serialization;

namespace Fletchwise.App.Server;

/// <summary>One line of the simulator's own leaderboards.</summary>
public sealed class LeaderboardEntry
{
    [JsonConverter(typeof(ForeignName))]
    public string userName = "";
    public int avatarId;
    public string avatarUrl = "";
    public int rank;
    public int score;
    public bool isSelf;
}
