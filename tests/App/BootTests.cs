using Fletchwise.App.Boot;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class BootTests
{
    [Fact]
    public void ABuildInAnotherLanguageOverwritesTheChosenOne()
    {
        var folder = Directory.CreateTempSubdirectory("fletchwise-tests-");
        File.WriteAllText(Path.Combine(folder.FullName, "store.json"), """{"Language":2}""");
        using (var game = new GameStage(dataFolder: folder.FullName))
            Assert.Equal((1, 1), (game.Stage.Store.Whole("AppLanguage"), game.Stage.Store.Whole("Language")));

        using (var game = new GameStage(new GameStart { Language = 2 }, folder.FullName)) game.Advance(0.1f);
        using (var game = new GameStage(dataFolder: folder.FullName)) Assert.Equal(2, game.Stage.Store.Whole("Language"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void TheLogoStaysUntilTheNextSceneIsReadyAndWasLongEnoughToSee()
    {
        using var game = new GameStage(new GameStart());
        var ready = new TaskCompletionSource();
        game.Stage.Scenes.Add("Home", () => { }, () => ready.Task);

        game.Advance(0.5f);
        var entry = game.Find<Entry>();
        ready.SetResult();
        game.Advance(0.9f);
        Assert.Equal("Entry", game.SceneName);

        game.Advance(0.2f);
        Assert.Equal("Home", game.SceneName);
        Assert.Equal("aHomebcdefg%hi", entry.countStr2);
    }
}
