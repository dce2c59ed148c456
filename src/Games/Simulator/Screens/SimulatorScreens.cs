using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>All screens of the room.</summary>
public static class SimulatorScreens
{
    private static readonly Func<BaseUIView>[] screens =
    [
        static () => new CursorUIView(), static () => new TrainTaskInfoUIView(), static () => new TrainTaskDetailUIView(),
        static () => new ExecuteTrainUIView(), static () => new TrainSettlementUIView(), static () => new RankingUIView(),
        static () => new TacticalModeSettingUIView(), static () => new MainScreenUIView(), static () => new SettingUIView(),
    ];

    private static readonly SOUIViewConfig[] configs = Array.ConvertAll(screens, static screen => screen().uiViewConfig);

    public static void AddTo(TemplateSet templates)
    {
        for (var i = 0; i < screens.Length; i++)
        {
            var screen = screens[i];
            templates.Add(configs[i].assetName, () => BaseUIView.Make(screen()));
        }
    }

    /// <summary>The manager that opens them.</summary>
    public static GameObject Build() => UIManager.Build(configs);
}
