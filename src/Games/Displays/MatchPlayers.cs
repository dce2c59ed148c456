using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Displays;

/// <summary>The two who play against each other, at one machine or at two.</summary>
public static class MatchPlayers
{
    public static string NameOf(int player) => GlobalData.pkMatchType == PKMatchType.OnlinePK
        ? GlobalData.matchPlayerInfos[player].nickname
        : RoleMgr.NameOf(GlobalData.localPK_playerRoleIDs[player]);

    public static Face ShowingPlayer(this Face face, int player)
    {
        if (GlobalData.pkMatchType != PKMatchType.OnlinePK) return face.Showing(GlobalData.localPK_playerRoleIDs[player]);
        var info = GlobalData.matchPlayerInfos[player];
        RoleMgr.SetAvatarToFace(face, info.avatarID, info.avatarUrl);
        return face;
    }
}
