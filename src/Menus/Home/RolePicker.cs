using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Goes through the faces and names that the other player has not taken.</summary>
/// <param name="player">counted from 0</param>
public sealed class RolePicker(int player) : Section
{
    private readonly Face avatar = new() { Name = "Avatar", Size = 168, Ring = player == 0 ? Tone.Blue : Tone.Orange };
    private readonly Heading name = new() { Name = "Name", Wraps = false };

    /// <summary>Nobody could tell who is called: also somebody with an account may have the name of a role.</summary>
    public bool IsNamesake => RoleMgr.NameOf(GlobalData.localPK_playerRoleIDs[player])
        == RoleMgr.NameOf(GlobalData.localPK_playerRoleIDs[1 - player]);

    public void Show()
    {
        var role = GlobalData.localPK_playerRoleIDs[player];
        avatar.Showing(role);
        name.Text = RoleMgr.NameOf(role);
    }

    /// <param name="direction">1 or -1</param>
    public void Step(int direction)
    {
        var roles = GlobalData.localPK_playerRoleIDs;
        do roles[player] = Next(roles[player] + direction);
        while (IsNamesake);
        Show();
    }

    protected override Element Build() => new Card
    {
        Width = 480, Padding = new Edges(28, 32), Spacing = 24, Align = Alignment.MiddleCenter,
        Children =
        [
            new Row
            {
                Spacing = 36,
                Children =
                [
                    new IconButton { Name = "Left", Icon = Icons.Previous, Clicked = () => Step(-1) },
                    avatar,
                    new IconButton { Name = "Right", Icon = Icons.Next, Clicked = () => Step(1) },
                ],
            },
            new Row { Spacing = 14, Children = [new PlayerMark { Player = player + 1 }, name] },
        ],
    };

    // The settings are in reach meanwhile, and roles have another name in each language.
    protected override void OnCreated() => TextAutoLanguage2.OnLanguageChanged += ShowLanguage;

    protected override void OnDestroyed() => TextAutoLanguage2.OnLanguageChanged -= ShowLanguage;

    private void ShowLanguage(LanguageEnum language) => Show();

    private static int Next(int role) => role < 1 ? RoleMgr.roleCount : role > RoleMgr.roleCount ? 1 : role;
}
