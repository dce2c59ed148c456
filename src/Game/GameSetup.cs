using ArclumeSDK.Virtual;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Accounts;
using Fletchwise.Game.App.Boot;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Navigation;
using Fletchwise.Game.App.Playing;
using Fletchwise.Game.App.Selection;
using Fletchwise.Game.App.Texts;
using Fletchwise.Game.Device;
using Fletchwise.Game.Device.Centring;
using Fletchwise.Game.Device.Playing;
using Fletchwise.Game.Device.Pointing;
using Fletchwise.Game.Gallery;
using Fletchwise.Game.Games.Archery.Range;
using Fletchwise.Game.Screens.Home;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game;

/// <summary>The one door into the game: a window and a test bring a stage, and the very same game runs on it.</summary>
public static class GameSetup
{
    public static void Begin(Stage stage, GameStart start)
    {
        CommonConfig.StandaloneMode = start.IsStandalone;
        CommonConfig.ApplicationIdentifier = stage.Installation.Identifier;
        GlobalData.Clear();
        GameMgr.ClearFlags();
        GameMgr.gameType = start.GameType;
        LoginMgr.Session = null;
        if (start.Language is { } language) BuildLanguage.Choose(stage.Store, language);
        else if (BuildLanguage.Apply(stage.Store)) stage.Log.Info("SetAppLanguage");

        stage.Resources.Add(SoundCatalogue.All);
        Words.Source = new GameWords();
        Lu.Log.Func = stage.Log.Info;
        AddScenes(stage, start);
        stage.Scenes.FirstLoaded += () => GameBootListener.OnRuntimeMethodLoad(stage);
        // Not before the first screen stands: that comes first.
        stage.Scenes.FirstLoaded += () => stage.Mixer?.Prepare(SoundCatalogue.All);

        new GameObject("Radio") { With = [new Radio(start.Bluetooth)] }.Persist();
        BluetoothHolder.Init();
        SimulateMouseController.Init();
        if (start.Bluetooth is VirtualBluetooth { Controllers: [var controller, ..] }) MouseArcher.Equip(stage, controller);
        stage.Scenes.Load(start.Scene ?? "Entry");
    }

    /// <summary>Every room adds its scenes and templates with one line.</summary>
    private static void AddScenes(Stage stage, GameStart start)
    {
        ViewManager2.Use<ViewMgr>();
        ViewTemplates.AddAll(stage.Templates, typeof(GameSetup).Assembly);
        BootScenes.AddTo(stage);
        PointerTemplate.AddTo(stage);
        AutoResetView.AddTo(stage);
        RangeScene.AddTo(stage);
        Showrooms.AddTo(stage.Scenes, start.GameType);
        HomeScene.AddTo(stage);
    }
}
