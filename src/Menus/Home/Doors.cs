using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The ways on from the home screen. One that leads nowhere yet says so.</summary>
internal static class Doors
{
    public const string DevicePage = "DeviceViewInfrared";
    public const string ComingSoon = "common_coming-soon";

    public static bool HasGame(int gameType) => GameCards.Of(gameType) is { } card && Stage.Current.Scenes.Has(card.Scene);

    /// <param name="gameType">for one or for two</param>
    public static void Play(int gameType)
    {
        if (GameCards.Of(gameType) is { } card) Play(card.Scene);
        else Say(ComingSoon);
    }

    public static void Play(string scene)
    {
        if (Stage.Current.Scenes.Has(scene)) Stage.Current.Scenes.Load(scene);
        else Say(ComingSoon);
    }

    /// <summary>The first ones with a new controller: alone, without a choice of distance, and back to its page afterwards.</summary>
    public static void PlayFirstShots()
    {
        GameMgr.gameType = HomeOrder.AtTarget;
        (GameMgr.bNavBack, GameMgr.bShowDistance) = (true, false);
        Play("Game");
    }

    /// <param name="name">of the screen's class</param>
    public static void Show(string name)
    {
        if (ViewMgr.Instance.HasView(name)) ViewMgr.Instance.ShowView(name);
        else Say(ComingSoon);
    }

    /// <param name="path">as "Home/SettingsView"</param>
    /// <returns>the screen; null: there is none of this path yet</returns>
    public static GameObject? ShowPath(string path)
    {
        if (ViewManager2.HasView(path)) return ViewManager2.getObjectAndShowView(path);
        Say(ComingSoon);
        return null;
    }

    public static void Say(string key) => PopupMgr.ins.ShowTip(Words.Of(key));
}
