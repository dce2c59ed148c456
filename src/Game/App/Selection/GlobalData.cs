namespace Fletchwise.Game.App.Selection;

/// <summary>What the menus chose for the game that is played now.</summary>
public static class GlobalData
{
    public static PKMatchType pkMatchType = PKMatchType.None;

    /// <summary>The role of each player of a match on one machine.</summary>
    public static int[] localPK_playerRoleIDs = [1, 2];

    public static string roomKey = "";

    /// <summary>9 to 12, sent with requests for an online match.</summary>
    public static int matchGameType;

    /// <summary>0: this side runs the rules.</summary>
    public static int playerIndexInRoom;

    public static List<MatchPlayerInfo> matchPlayerInfos = [];

    /// <summary>Sent with the score of a game for one.</summary>
    public static int singlePlayerGameType;

    public static DeviceMode MyDeviceMode { get; set; } = DeviceMode.Archery;
}
