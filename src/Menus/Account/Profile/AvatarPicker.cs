/*
 * Shows a grid of faces to choose from and reports the chosen number through Chosen, leaving it to
 * the opener to save it. ShowFaces fills the grid when the popup is created and again whenever
 * LoginMgr says that the user changed. Catalogue faces have numbers from 0 up, while a negative
 * number stands for the player's own picture.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>All faces that a player can have, and a picture of his own.</summary>
internal sealed class AvatarPicker : Popup
{
    private const float FaceUnits = 72, CellUnits = 96;
    private const int Columns = 9;

    private readonly Grid faces = new()
    {
        Cell = new Vector2(CellUnits), Spacing = new Vector2(8), Columns = Columns, Align = Alignment.UpperCenter,
    };

    private Routine? bringing; // null: he has brought no picture

    /// <summary>Told the number of another face.</summary>
    public required Action<int> Chosen { get; init; }

    /// <summary>
    /// Read afresh at each use, so a rebuilt grid shows the user as he is now.
    /// </summary>
    private static UserInfo User => LoginMgr.myUserInfo;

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
            faces,
        ],
    };

    protected override void OnCreated()
    {
        LoginMgr.UserChanged += ShowFaces;
        ShowFaces();
    }

    /// <summary>
    /// The event belongs to LoginMgr and outlasts the popup; without this, a closed popup would be
    /// kept alive and go on filling its grid.
    /// </summary>
    protected override void OnDestroyed() => LoginMgr.UserChanged -= ShowFaces;

    private void ShowFaces()
    {
        // The grid is rebuilt from nothing, or each change of the user would add the faces a
        // second time. The order is fixed: the add button, the own picture if there is one, then
        // the catalogue.
        faces.Clear();
        // Without a server nobody could see it.
        if (!CommonConfig.StandaloneMode) faces.Add(AddButton());
        if (!string.IsNullOrWhiteSpace(User.avatarUrl)) faces.Add(ButtonOf(OwnPicture.NumberOf(User.avatarUrl)));
        // The faces of the six archers are for matches at one machine.
        for (var id = 0; id < RoleMgr.GetAvatarListLen(); id++)
            if (!RoleMgr.IsRoleAvatar(id))
                faces.Add(ButtonOf(id));
    }

    private CardButton AddButton() => new()
    {
        Name = "AddBtn", Radius = CellUnits / 2, Align = Alignment.MiddleCenter,
        Children = [new Symbol { Icon = Icons.Add, Size = 40 }],
        Clicked = () =>
        {
            // Starts only if nothing was begun or the last try is done, so repeated presses don't
            // bring two pictures at once.
            if (bringing is not { IsDone: false }) bringing = TaskStarter.Start(OwnPicture.Bring());
        },
    };

    private CardButton ButtonOf(int id)
    {
        // With an own picture the exact number doesn't matter: any negative id matches any
        // negative avatarID. Otherwise both must be equal, so id 4 gets the gold ring only if
        // avatarID is 4.
        var isMine = id < 0 ? User.avatarID < 0 : id == User.avatarID;
        var face = new Face { Size = FaceUnits, Ring = isMine ? Tone.Gold : Tone.Plain };
        RoleMgr.SetAvatarToFace(face, id, User.avatarUrl);
        return new CardButton
        {
            Name = $"{id}", Radius = CellUnits / 2, Align = Alignment.MiddleCenter, Children = [face],
            Clicked = () =>
            {
                // Pressing the face that he already has just closes the popup, and Chosen isn't
                // called.
                Close();
                if (!isMine) Chosen(id);
            },
        };
    }
}
