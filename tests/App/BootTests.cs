/*
 * Starts the game on prepared data folders and scenes and checks what the start leaves behind: the
 * stored language, a warning about damaged data, and the moment when the logo gives way to Home.
 * Tests that need a disk write store.json before the stage is built, and dispose of the stage
 * before the folder is opened again or deleted.
 */
using Fletchwise.App.Boot;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class BootTests
{
    [Fact]
    public void ABuildInAnotherLanguageOverwritesTheChosenOne()
    {
        var folder = Directory.CreateTempSubdirectory("fletchwise-tests-");
        // The file names a language but no AppLanguage, and the start replaces the 2 by 1.
        File.WriteAllText(Path.Combine(folder.FullName, "store.json"), """{"Language":2}""");
        using (var game = new GameStage(dataFolder: folder.FullName))
            Assert.Equal((1, 1), (game.Stage.Store.Whole("AppLanguage"), game.Stage.Store.Whole("Language")));

        using (var game = new GameStage(new GameStart { Language = 2 }, folder.FullName)) game.Advance(0.1f);
        // The folder now holds what the run with language 2 stored, and that outlasts a start
        // without settings.
        using (var game = new GameStage(dataFolder: folder.FullName)) Assert.Equal(2, game.Stage.Store.Whole("Language"));
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Sound data brings no warning. The second text lacks its closing brace. The third can be read
    /// as a whole, but the user info within it lists a device that is null. Even then the game has
    /// to reach Home.
    /// </summary>
    [Theory]
    [InlineData("""{"AppLanguage":1,"Language":1,"Score":3}""", null)]
    [InlineData("""{"AppLanguage":1,"Language":1,"Score":3""", "Some saved data was damaged")]
    [InlineData("""{"AppLanguage":1,"Language":1,"UserInfo_0":"{\"deviceList\":[null]}"}""", "Some saved data was damaged")]
    public void WhoReadsNoLogIsToldOfADamagedDisk(string stored, string? told)
    {
        var folder = Directory.CreateTempSubdirectory("fletchwise-tests-");
        File.WriteAllText(Path.Combine(folder.FullName, "store.json"), stored);
        using (var game = new GameStage(dataFolder: folder.FullName))
        {
            game.Advance(5);
            Assert.Equal("Home", game.SceneName);
            var shown = game.Stage.FindAll<TextGraphic>().Select(static text => text.Content);
            if (told is null) Assert.DoesNotContain(shown, static text => text.Contains("saved"));
            else Assert.Contains(shown, text => text.StartsWith(told));
        }

        folder.Delete(recursive: true);
    }

    [Fact]
    public void TheLogoStaysUntilTheNextSceneIsReadyAndWasLongEnoughToSee()
    {
        using var game = new GameStage(new GameStart());
        var ready = new TaskCompletionSource();
        game.Stage.Scenes.Add("Home", () => { }, () => ready.Task);

        game.Stage.Advance(0.5f);
        // Fetched while the Entry scene is loaded, because its text is read after Home has
        // replaced it.
        var entry = game.Find<Entry>();
        ready.SetResult();
        // Home is ready after 0.5 seconds, yet at 1.4 the logo still stands. At 1.6 it has gone,
        // so the shortest showing ends between the two.
        game.Stage.Advance(0.9f);
        Assert.Equal("Entry", game.SceneName);

        game.Stage.Advance(0.2f);
        Assert.Equal("Home", game.SceneName);
        Assert.Equal("aHomebcdefg%hi", entry.countStr2);
    }
}
