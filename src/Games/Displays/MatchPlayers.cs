using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>The two who play against each other, at one machine or at two.</summary>
public static class MatchPlayers
{
    private const float WordUnits = 940; // as many as a narrow screen has beside a face

    /// <summary>Each sits at a machine of his own.</summary>
    public static bool AreApart => GlobalData.pkMatchType == PKMatchType.OnlinePK;

    public static string NameOf(int player) => AreApart
        ? GlobalData.matchPlayerInfos[player].nickname
        : RoleMgr.NameOf(GlobalData.localPK_playerRoleIDs[player]);

    public static Face ShowingPlayer(this Face face, int player)
    {
        if (!AreApart) return face.Showing(GlobalData.localPK_playerRoleIDs[player]);
        var info = GlobalData.matchPlayerInfos[player];
        RoleMgr.SetAvatarToFace(face, info.avatarID, info.avatarUrl);
        return face;
    }

    /// <summary>Whose turn it is, to be read across the room.</summary>
    public static Card Call(int player) => Show(player, IsHere(player)
        ? new Title { Name = "Name", Key = "pk_your-turn" }
        : new Title { Name = "Name", Key = "pk_turn", Arguments = [NameOf(player)], MostWidth = WordUnits });

    /// <summary>Somebody who was found, and is still on his way; or who is silent now.</summary>
    public static Card Await(int player)
        => Show(player, new Title { Key = "pk_wait-for", Arguments = [NameOf(player)], MostWidth = WordUnits });

    private static Card Show(int player, Title words) => new()
    {
        Padding = new Edges(44, 40, 56, 40), Place = Place.At(Alignment.MiddleCenter),
        Children =
        [
            new Row
            {
                Spacing = 40,
                Children =
                [
                    new Face { Name = "Avatar", Size = 120, Ring = player == 0 ? Tone.Blue : Tone.Orange }.ShowingPlayer(player),
                    words,
                ],
            },
        ],
    };

    /// <summary>Alone at this machine. At one machine both are here, and only a name tells who is meant.</summary>
    private static bool IsHere(int player) => AreApart && player == GlobalData.playerIndexInRoom;
}
