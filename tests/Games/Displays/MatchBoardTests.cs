/*
 * Builds the score views of two local matches with a long Latin and a long Japanese nickname, and
 * checks that each score text still gets the width it asks for, less a tenth at most.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Hunt.Screens;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Tests.Displays;

public sealed class MatchBoardTests
{
    [Theory]
    [InlineData("Game", GameTypes.LocalPK, TargetMatch.GameView)]
    [InlineData("GameChallenge", GameTypes.RabbitHuntLocalPK, ChallengeGameMode.Views + nameof(HunterGameView_LocalPK))]
    public void ALongNameLeavesTheScoreItsRoom(string scene, int gameType, string view)
    {
        using var game = new GameStage();
        game.Load(scene, gameType).Advance(0.1f);
        GlobalData.pkMatchType = PKMatchType.OnlinePK; // where players bring names of their own
        // Set before the view is made, so that the names are there when it is built and laid out.
        GlobalData.matchPlayerInfos = [new() { nickname = "Maximilian Schneider" }, new() { nickname = "射手のなまえながい" }];

        var board = game.Stage.Templates.Make(view);
        game.Advance(0.1f);

        var scores = board.GetAllBelow<TextGraphic>().FindAll(static text => text.GameObject.Name == "Score");
        // Needed because the next check would also pass on an empty list.
        Assert.Equal(2, scores.Count);
        Assert.All(scores, static score => Assert.InRange(score.Rect.Width, score.PreferredWidth - 0.1f, float.MaxValue));
    }
}
