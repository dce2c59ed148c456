using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account;

/// <summary>Where a player says who he is.</summary>
public static class LoginScene
{
    private const int PopupOrder = 10;
    private const float AboveButtonsUnits = 92;

    public static void AddTo(Stage stage) => stage.Scenes.Add("Login", Build);

    private static void Build()
    {
        var agreement = new AgreementPopup();
        var popup = Sheets.Make("AgreementPopup", agreement, Theme.Day, PopupOrder);
        var login = Overlays.Show(new LoginView());
        var register = Overlays.Show(new RegisterView { Agreement = agreement });
        register.IsSwitchedOn = false;
        _ = new GameObject("LoginMgr")
        {
            With =
            [
                // A screen finds its own shape on a tablet.
                new LoginMgr { loginView = login, loginView_iPad = login, registerView = register, registerView_iPad = register },
                new Music("Music/menu"),
            ],
            Children = [login, register, popup],
        };
        var (side, end) = Margins.Of(Stage.Current.Screen);
        PopupMgr.ins.TipPlace = Place.At(Alignment.LowerLeft, new Edges(side, end + AboveButtonsUnits, 0, 0));
        _ = new GameObject("Templates")
        {
            With =
            [
                new SceneResourceManager
                {
                    templates = [new Template("RetrievePasswordView", () => Overlays.Show(new RetrievePasswordView()))],
                },
            ],
        };
    }
}
