using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The scene between the games: nothing but screens.</summary>
public static class HomeScene
{
    private const float AboveFriendsUnits = 116, AboveFootUnits = 12, SignInUnits = 336, TipLineUnits = 240;

    public static void AddTo(Stage stage) => stage.Scenes.Add("Home", Build);

    private static void Build()
    {
        var margins = Margins.Of(Stage.Current.Screen);
        var (side, end) = margins;
        var place = Place.At(Alignment.LowerLeft, new Edges(side, end + AboveFriendsUnits, 0, 0));
        PopupMgr.ins.TipPlace = Place.At(Alignment.LowerRight, new Edges(0, end + AboveFootUnits, side, 0));
        // Beside the ways to play: there are no words that it could cover.
        var corner = new Edges(0, HomeShape.Of(margins).BelowActions, side, 0);
        PopupMgr.ins.TipCorner = (Place.At(Alignment.LowerRight, corner), TipLineUnits);
        _ = new GameObject("AuthLoginMask") { With = [new AuthLoginMask(place, SignInUnits) { AskForTrust = AskForTrust }] };
        _ = new GameObject("DeviceBatteryView") { With = [new DeviceBatteryView()] };
        _ = new GameObject("NewUserGuiderManager") { With = [new NewUserGuiderManager()] };
        _ = new GameObject("HomeMgr") { With = [new HomeMgr { Open = Open, Close = Close }, new Music("Music/menu")] };
    }

    /// <summary>A friend's server may have begun anew, or somebody else answers in its place: only he knows.</summary>
    private static void AskForTrust()
    {
        var question = ModalView.Show();
        (question.textKey, question.onAgreeTextKey, question.onRejectTextKey)
            = ("home_otherServer", "home_otherServer-trust", "gps_giveup-open");
        question.onAgree = () =>
        {
            FirstVisit.Trust();
            AuthLoginMask.ins?.OnClick_Retry();
        };
    }

    private static void Open(ViewMgr views)
    {
        views.ShowView<HomeView>();
        views.ShowView<TopBarView>();
        // After a match the players are back where they chose it, for another one.
        Resume<RoleSelectView>(views);
        Resume<PKMatchView>(views);
    }

    private static void Close(ViewMgr views)
    {
        views.HideView<RoleSelectView>();
        views.HideView<PKMatchView>();
    }

    private static void Resume<T>(ViewMgr views) where T : ViewBase
    {
        views.SetViewDontDestroy<T>(true);
        views.ResumeView<T>();
        // It is older than the home screen, which would cover it.
        if (views.Stage.Find<T>()?.Transform is { Parent: { } layer } screen) screen.Index = layer.Children.Count - 1;
    }
}
