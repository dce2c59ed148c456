namespace Fletchwise.App.Playing;

/// <summary>One of the players of an online match.</summary>
public sealed class MatchPlayerInfo
{
    public int playerID;
    public int avatarID;
    public string avatarUrl = "";
    public string nickname = "";
}
