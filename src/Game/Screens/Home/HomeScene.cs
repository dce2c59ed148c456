/*
 * Registers the scene "Home", whose single object, a HomeMgr, is told through two delegates which
 * views to open and that closing needs no work.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Navigation;

namespace Fletchwise.Game.Screens.Home;

/// <summary>The scene between the games: nothing but screens.</summary>
public static class HomeScene
{
    public static void AddTo(Stage stage) => stage.Scenes.Add("Home", Build);

    private static void Build() => _ = new GameObject("HomeMgr")
    {
        With =
        [
            new HomeMgr
            {
                // Static lambdas capture nothing, so views must come in as the argument.
                Open = static views =>
                {
                    views.ShowView<HomeView>();
                    views.ShowView<TopBarView>();
                },
                Close = static _ => { },
            },
        ],
    };
}
