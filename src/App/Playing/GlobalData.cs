using System.Diagnostics.CodeAnalysis;

namespace Fletchwise.App.Playing;

/// <summary>What the menus chose for the game that is played now.</summary>
public static class GlobalData
{
    public static PKMatchType pkMatchType;

    /// <summary>The role of each player of a match on one machine.</summary>
    public static int[] localPK_playerRoleIDs;

    public static string roomKey;

    /// <summary>9 to 12, sent with requests for an online match.</summary>
    public static int matchGameType;

    /// <summary>0: this side runs the rules.</summary>
    public static int playerIndexInRoom;

    /// <summary>In the order of the room.</summary>
    public static List<MatchPlayerInfo> matchPlayerInfos;

    /// <summary>Sent with the score of a game for one.</summary>
    public static int singlePlayerGameType;

    static GlobalData() => Clear();

    public static DeviceMode MyDeviceMode { get; set; }

    /// <summary>As when the game starts.</summary>
    [MemberNotNull(nameof(localPK_playerRoleIDs), nameof(roomKey), nameof(matchPlayerInfos))]
    public static void Clear()
    {
        pkMatchType = PKMatchType.None;
        localPK_playerRoleIDs = [1, 2];
        roomKey = "";
        matchGameType = 0;
        playerIndexInRoom = 0;
        matchPlayerInfos = [];
        singlePlayerGameType = 0;
        MyDeviceMode = DeviceMode.Archery;
        GlobalDataTemp.pkMatchType = PKMatchType.None;
        GlobalDataTemp.matchGameType = 0;
    }
}
