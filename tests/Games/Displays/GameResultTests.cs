using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Tests.Displays;

public sealed class GameResultTests
{
    [Theory]
    [InlineData(DeviceMode.Archery, 3725, "1:2:5, 4.44 of 10")]
    [InlineData(DeviceMode.Gun, 59, "59, 0.2664 of 3")]
    public void ASessionIsSummedUp(DeviceMode mode, int seconds, string summary)
    {
        using var game = new GameStage(new GameStart { IsStandalone = true, Scene = "Canvas" });
        game.Advance(0.1f);
        GlobalData.MyDeviceMode = mode;
        ViewManager2.ShowView(ViewManager2.Path_GameResultView);
        var result = game.Find<GameResultView>();
        result.setGameResultInfo("", seconds, mode == DeviceMode.Gun ? 3 : 10);
        Assert.Equal(summary,
            $"{string.Join(':', new[] { "hour", "min", "second" }.Select(Figure).Where(text => text != ""))}, {Figure("calories")} of {Figure("shootCount")}");

        string Figure(string name)
            => result.GameObject.GetAllBelow<TextGraphic>()
                .SingleOrDefault(text => text.GameObject.Name == name && text.IsRunning)?.Content ?? "";
    }
}
