/*
 * Sets a score in a running game, leaves that game by Escape or by disposing its stage in
 * mid-play, and checks that a second stage finds the same best score. Both stages get the same
 * temporary data folder, so the first must be disposed before the second starts. Dispose deletes
 * the folder afterwards.
 */
using DuckHunter;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Wall;

namespace Fletchwise.Games.Tests;

public sealed class LeftInTheMiddleTests : IDisposable
{
    private const int Score = 310;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fletchwise-tests-");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("WildAttack", GameTypes.WaveDefence, true)]
    [InlineData("WildAttack", GameTypes.WaveDefence, false)]
    [InlineData("DuckHunter", GameTypes.DuckHunt, true)]
    [InlineData("DuckHunter", GameTypes.DuckHunt, false)]
    public void ABestScoreStays(string scene, int type, bool isByKey)
    {
        using (var game = new GameStage(dataFolder: folder.FullName))
        {
            game.Advance(4);
            game.Load(scene, type).Advance(1);
            // The two games keep their scores in different managers, so the score is set here, and
            // read back below, by type.
            if (type == GameTypes.DuckHunt) GameManager.Run.CumulativeScore = Score;
            else GameMananger.GetInstance().SetScore(Score);
            if (isByKey)
            {
                game.Stage.Input.Press(Key.Escape);
                game.Wait(() => game.SceneName == "Home", mostSeconds: 5);
            }
        }

        using (new GameStage(dataFolder: folder.FullName))
            Assert.Equal(Score, type == GameTypes.DuckHunt
                ? GameManager.GetBestScore()
                : LoginMgr.myUserInfo.timeLimitGameScores.GetValueOrDefault("WildAttack"));
    }
}
