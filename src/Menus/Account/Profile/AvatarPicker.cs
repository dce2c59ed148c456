using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>All faces that a player can have, and his own picture, if he has one.</summary>
internal sealed class AvatarPicker : Popup
{
    private const int OwnPicture = -1;
    private const float FaceUnits = 72, CellUnits = 96;
    private const int Columns = 9;

    /// <summary>Told the number of another face.</summary>
    public required Action<int> Chosen { get; init; }

    protected override Dialog Build() => new()
    {
        Width = Columns * (CellUnits + 8) + 72, Spacing = 20,
        Children =
        [
            new Row
            {
                Children =
                [
                    new Heading { Key = "me_avatar", Share = 1, Align = Alignment.MiddleLeft },
                    new IconButton { Icon = Icons.Close, IsSmall = true, Clicked = Close },
                ],
            },
            new Grid
            {
                Cell = new Vector2(CellUnits), Spacing = new Vector2(8), Columns = Columns, Align = Alignment.UpperCenter,
                Children = [.. Enumerable.Range(OwnPicture, RoleMgr.GetAvatarListLen() + 1).Where(IsOffered).Select(ButtonOf)],
            },
        ],
    };

    // The faces of the six archers are for matches at one machine.
    private static bool IsOffered(int id)
        => !RoleMgr.IsRoleAvatar(id) && (id != OwnPicture || !string.IsNullOrWhiteSpace(LoginMgr.myUserInfo.avatarUrl));

    private CardButton ButtonOf(int id)
    {
        var isMine = id == Math.Max(LoginMgr.myUserInfo.avatarID, OwnPicture);
        var face = new Face { Size = FaceUnits, Ring = isMine ? Tone.Gold : Tone.Plain };
        RoleMgr.SetAvatarToFace(face, id, LoginMgr.myUserInfo.avatarUrl);
        return new CardButton
        {
            Name = $"{id}", Radius = CellUnits / 2, Align = Alignment.MiddleCenter, Children = [face],
            Clicked = () =>
            {
                Close();
                if (!isMine) Chosen(id);
            },
        };
    }
}
