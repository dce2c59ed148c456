using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Tests;

public sealed class ViewTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" });

    public ViewTests()
    {
        game.Advance(0.1f);
        ViewTemplates.Add<HomeView>(game.Stage.Templates, "Templates/HomeView");
        ViewTemplates.Add<ShopView>(game.Stage.Templates, "Prefabs/Views/Home/ShopView");
        game.Stage.Templates.Add("Arclume/Prefabs/Views/GameResultView",
            () => new GameObject("GameResultView", new RectTransform()) { With = [new Summary()] });
        game.Stage.Scenes.Add("Home", () =>
        {
            _ = new GameObject("Templates")
            {
                With = [new SceneResourceManager { templates = [game.Stage.Templates.Find("Templates/HomeView")!] }],
            };
            _ = new GameObject("HomeMgr")
            {
                With = [new HomeMgr { Open = views => views.ShowView<HomeView>(), Close = _ => { } }],
            };
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheHomeSceneBringsItsScreensAndTakesThemAlong()
    {
        game.Stage.Clock.Hold(new GameObject());
        game.Load("Home");
        game.Advance(0.1f);
        ViewMgr.Instance.ShowView<ShopView>();
        ViewManager2.ShowView(ViewManager2.Path_GameResultView);
        Assert.Equal(1, game.Stage.Clock.Scale);
        Assert.NotNull(game.Stage.Find("ViewMgr/0/HomeView"));
        Assert.NotNull(game.Stage.Find("ViewMgr/0/ShopView"));

        game.Load("Canvas");
        Assert.Empty(game.Stage.FindAll<ViewBase>());
        Assert.Null(game.Stage.Find<Summary>());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(13, "LevelDuckHunter")]
    public void ASessionEndsWithItsSummary(int gameType, string name)
    {
        var isBack = false;
        var record = UserGameAnalyse.CreateWhenGameStartAndReturn(gameType);
        record.changeShootingCount(10);
        game.Advance(65.1f);
        record.showResultView(() => isBack = true);

        var summary = game.Find<Summary>();
        Assert.Equal((name, 65, 10), summary.Info);
        Assert.False(isBack);
        summary.OnBackClicked?.Invoke();
        Assert.True(isBack);
        Assert.Empty(game.Errors);
    }

    private sealed class HomeView : ViewBase;

    private sealed class ShopView : ViewBase;

    private sealed class Summary : Component, IGameResultView
    {
        public Action? OnBackClicked { get; set; }
        public (string, int, int) Info { get; private set; }

        public void setGameResultInfo(string gameNameID, int time, int shootCount) => Info = (gameNameID, time, shootCount);
    }
}
