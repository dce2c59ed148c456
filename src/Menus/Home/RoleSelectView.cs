/*
 * Lets two players at one machine choose who they are, then starts the game. Each RolePicker
 * writes its own entry of GlobalData.localPK_playerRoleIDs and compares it with the other's, so
 * stepping never ends on two equal names.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>Which of the players at this machine is who.</summary>
[Template("Prefabs/Views/Home/RoleSelectView")]
public sealed class RoleSelectView : ChoiceView<RoleSelectView>
{
    private readonly RolePicker[] players = [new(0) { Name = "Player1" }, new(1) { Name = "Player2" }];

    public void StartGame()
    {
        // A game without a variant for two is played as it is.
        GameMgr.gameType = GameCards.Of(GameMgr.judgmentGameType)?.ForTwo ?? GameMgr.judgmentGameType;
        Doors.Play(GameMgr.gameType);
    }

    protected override Element Build() => new Page
    {
        Key = "role_title", Back = Back,
        Content = new Column
        {
            Spacing = 32, Align = Alignment.MiddleCenter,
            Children =
            [
                new Row { Spacing = 48, Children = players },
                new PrimaryButton { Key = "common_start", Icon = Icons.Play, Width = 280, Clicked = StartGame },
            ],
        },
    };

    protected override void OnStarted()
    {
        base.OnStarted();
        // Only the first entry is set from the account; the second keeps the role it held.
        GlobalData.localPK_playerRoleIDs[0] = LoginMgr.myUserInfo.avatarID;
        foreach (var player in players) player.Show();
        // The account's avatar may now share its name with that kept role, so the second player
        // moves on until the names differ.
        if (players[1].IsNamesake) players[1].Step(1);
    }
}
