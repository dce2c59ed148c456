/*
 * Registers the scene called Login and puts its objects together. AddTo hands Build to the stage;
 * Build makes the login and register screens and one agreement popup, and places them under an
 * object whose LoginMgr knows both screens. A second object offers the view for a forgotten
 * password as a template.
 */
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

    /// <summary>A low window is full of fields: there, only a title can be covered for a moment.</summary>
    private static Place TipPlace
    {
        get
        {
            // Under the Long margins the tip hangs at the top left, over the title; otherwise it
            // stands at the bottom left, 92 units above the end margin, so that it clears the
            // buttons there.
            var margins = Margins.Of(Stage.Current.Screen);
            return margins == Margins.Long
                ? Place.At(Alignment.UpperLeft, new Edges(margins.Side, 0, 0, margins.End))
                : Place.At(Alignment.LowerLeft, new Edges(margins.Side, margins.End + AboveButtonsUnits, 0, 0));
        }
    }

    private static void Build()
    {
        var agreement = new AgreementPopup();
        var popup = Sheets.Make("AgreementPopup", agreement, Theme.Day, PopupOrder);
        var login = Overlays.Show(new LoginView());
        var register = Overlays.Show(new RegisterView { Agreement = agreement });
        // Login is what the player meets first, so the register screen waits switched off until it
        // is asked for.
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
        // The place is worked out here from the screen as it is now, and isn't measured again by
        // this scene.
        PopupMgr.ins.TipPlace = TipPlace;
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
