/*
 * Holds one table of the simulator's screens, each row pairing a configuration with the function
 * that makes its view. AddTo registers a template for each row, and Build gives the same
 * configurations to the manager. Both sides thus share one configuration object per screen, which
 * the view also receives.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>All screens of the room, and what lies over what.</summary>
public static class SimulatorScreens
{
    /// <summary>
    /// A new screen needs a row here to be registered and known to the manager. The name in a row
    /// must be that of the class it makes, since screens are opened by name, as GoTo does with
    /// nameof.
    /// </summary>
    private static readonly (SOUIViewConfig Config, Func<SOUIViewConfig, BaseUIView> Make)[] screens =
    [
        (new() { viewName = nameof(CursorUIView), viewLayer = UIViewLayer.Debug, alwaysUpdate = true },
            static config => new CursorUIView { uiViewConfig = config }),
        (new() { viewName = nameof(TrainTaskInfoUIView), cacheScheme = UIViewCacheScheme.Cache },
            static config => new TrainTaskInfoUIView { uiViewConfig = config }),
        (new() { viewName = nameof(TrainTaskDetailUIView), viewLayer = UIViewLayer.Popup, coverScreen = true },
            static config => new TrainTaskDetailUIView { uiViewConfig = config }),
        (new() { viewName = nameof(ExecuteTrainUIView) }, static config => new ExecuteTrainUIView { uiViewConfig = config }),
        (new() { viewName = nameof(TrainSettlementUIView) },
            static config => new TrainSettlementUIView { uiViewConfig = config }),
        (new() { viewName = nameof(RankingUIView), cacheScheme = UIViewCacheScheme.Cache },
            static config => new RankingUIView { uiViewConfig = config }),
        (new() { viewName = nameof(TacticalModeSettingUIView), viewLayer = UIViewLayer.Popup, coverScreen = true },
            static config => new TacticalModeSettingUIView { uiViewConfig = config }),
        (new() { viewName = nameof(MainScreenUIView) }, static config => new MainScreenUIView { uiViewConfig = config }),
        (new() { viewName = nameof(SettingUIView), viewLayer = UIViewLayer.Popup, coverScreen = true },
            static config => new SettingUIView { uiViewConfig = config }),
    ];

    public static void AddTo(TemplateSet templates)
    {
        // The view is made when the template is called, not now. Each turn of the loop has its own
        // config and make, so the templates do not mix them up.
        foreach (var (config, make) in screens) templates.Add(config.assetName, () => BaseUIView.Make(make(config)));
    }

    /// <summary>The manager that opens them.</summary>
    public static GameObject Build() => UIManager.Build(Array.ConvertAll(screens, static screen => screen.Config));
}
