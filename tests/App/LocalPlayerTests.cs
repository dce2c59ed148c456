/*
 * Plays without a login on a data folder of its own: the default name has to follow the language,
 * and a saved score has to reach the disk while the game runs and be there at the next start.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;

namespace Fletchwise.App.Tests;

public sealed class LocalPlayerTests
{
    [Fact]
    public void WithoutLoginThePlayerKeepsScoresAndIsNamedInEveryLanguage()
    {
        var folder = Directory.CreateTempSubdirectory("fletchwise-tests-");
        using (var game = new GameStage(dataFolder: folder.FullName))
        {
            game.Load("Canvas");
            Assert.Equal("Player", LoginMgr.myUserInfo.nickname);
            LanguageSwitch.To(LanguageEnum.Chinese);
            Assert.Equal("玩家", LoginMgr.myUserInfo.nickname);

            LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
            LoginMgr.myUserInfo.Save();
            // Whoever pulls the plug now has reached it, as soon as the disk is free: no time passes in the game.
            Assert.True(SpinWait.SpinUntil(() =>
            {
                // A step of zero lets the stage work without moving its clock, and the file is
                // read anew after each one.
                game.Stage.Step(0);
                return File.ReadAllText(Path.Combine(folder.FullName, "store.json")).Contains("88");
            }, TimeSpan.FromMinutes(1)));
            Assert.Empty(game.Errors);
        }

        // The first stage is disposed of by now, so the score can only come from the folder.
        using (new GameStage(dataFolder: folder.FullName)) Assert.Equal(88, LoginMgr.myUserInfo.timeLimitGameScores["30"]);
        folder.Delete(recursive: true);
    }
}
