/*
 * Offers a column of wide buttons that show other views, open the agreements, sign the player out
 * or ask for the end of the game. Build ties each button to one of the public methods, which can
 * also be called from outside. Two flags of CommonConfig shape the page: one changes two captions,
 * the other leaves out the button for signing out.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Account;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings.Older;

/// <summary>The ways to all settings, as an earlier edition had them. Nothing leads here: it is asked for by its name.</summary>
[Template("Prefabs/Views/Home/SettingsView")]
public sealed class SettingsView : ViewBase
{
    /// <summary>
    /// Single buttons and the rows of two share this width, so in the centred column their outer
    /// edges line up.
    /// </summary>
    private const float MenuUnits = 720;

    /// <summary>
    /// Changes only the text keys of two buttons; what they do stays the same.
    /// </summary>
    private static bool IsExamined => CommonConfig.needToExamine;

    public void GoToGameSetupView() => ViewMgr.Instance.ShowView<SettingsGameView>();

    public void GoToGameCourse() => ViewMgr.Instance.ShowView<CourseView>();

    public void AboutUs() => ViewMgr.Instance.ShowView<AboutUsView>();

    public void GoToUserAgreement() => AgreementView.EnterUserAgreement(this);

    public void GoToPrivacyAgreement() => AgreementView.EnterPrivacyAgreement(this);

    /// <summary>
    /// Sets a flag on the stage and returns, so nothing is closed in this method itself.
    /// </summary>
    public void QuitGame() => Stage.WantsToQuit = true;

    public void QuitLogin() => UserPlayer.SignOut();

    public void Back() => ViewMgr.Instance.DestroyView<SettingsView>();

    protected override Element Build() => new Page
    {
        Key = "home_settings", Back = Back,
        Content = new Column
        {
            Name = "Items", Align = Alignment.UpperCenter,
            Children =
            [
                Way("GameSetup", IsExamined ? "1234560" : "315", GoToGameSetupView),
                Way("GameCourse", "318", GoToGameCourse), Way("AboutUs", "301", AboutUs),
                Pair("Agreements", Way("UserAgreement", "316", GoToUserAgreement),
                    Way("PrivacyAgreement", "317", GoToPrivacyAgreement)),
                Pair("BtnsRow", CommonConfig.StandaloneMode ? null : Way("BtnQutiLogin", "300", QuitLogin),
                    Way("BtnQuitGame", IsExamined ? "1234561" : "400", QuitGame)),
            ],
        },
    };

    private static Button Way(string name, string key, Action go)
        => new() { Name = name, Key = key, Width = MenuUnits, Clicked = go };

    /// <summary>
    /// A null is a button to leave out, and OfType drops it: in StandaloneMode the last row holds
    /// only the button that quits.
    /// </summary>
    private static Row Pair(string name, params Button?[] ways)
        => new() { Name = name, Width = MenuUnits, IsEven = true, Children = [.. ways.OfType<Button>()] };
}
