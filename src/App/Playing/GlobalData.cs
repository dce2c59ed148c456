using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>What the menus chose for the game that is played now.</summary>
public static class GlobalData
{
    /// <summary>Where the store keeps <see cref="MyDeviceMode"/> for the next start.</summary>
    public const string DeviceModeKey = "DeviceModeKey";

    private static readonly Slot<Choices> chosen = new(static () => new Choices());

    /// <summary>Of the archery or the hunt that runs: its number says it, whatever was played or looked for before.</summary>
    public static ref PKMatchType pkMatchType => ref chosen.Value.MatchType;

    /// <summary>The role of each player of a match on one machine.</summary>
    public static ref int[] localPK_playerRoleIDs => ref chosen.Value.Roles;

    public static ref string roomKey => ref chosen.Value.RoomKey;

    /// <summary>9 to 12, sent with requests for an online match.</summary>
    public static ref int matchGameType => ref chosen.Value.MatchGameType;

    /// <summary>0: this side runs the rules.</summary>
    public static ref int playerIndexInRoom => ref chosen.Value.PlaceInRoom;

    /// <summary>In the order of the room.</summary>
    public static ref List<MatchPlayerInfo> matchPlayerInfos => ref chosen.Value.Players;

    public static MatchPlayerInfo Opponent => matchPlayerInfos[1 - playerIndexInRoom];

    /// <summary>Sent with the score of a game for one.</summary>
    public static ref int singlePlayerGameType => ref chosen.Value.GameTypeForOne;

    public static ref DeviceMode MyDeviceMode => ref chosen.Value.DeviceMode;

    /// <summary>The player shoots with a gun, and not with a bow.</summary>
    public static bool IsGun => MyDeviceMode == DeviceMode.Gun;

    private sealed class Choices
    {
        public PKMatchType MatchType;
        public int[] Roles = [1, 2];
        public string RoomKey = "";
        public int MatchGameType, PlaceInRoom, GameTypeForOne;
        public List<MatchPlayerInfo> Players = [];
        public DeviceMode DeviceMode;
    }
}
