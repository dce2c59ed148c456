using Fletchwise.App.Navigation;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The scene between the games: nothing but screens.</summary>
public static class HomeScene
{
    public static void AddTo(Stage stage) => stage.Scenes.Add("Home", Build);

    private static void Build() => _ = new GameObject("HomeMgr") { With = [new HomeMgr { Open = Open, Close = Close }, new Music("Music/menu")] };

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
