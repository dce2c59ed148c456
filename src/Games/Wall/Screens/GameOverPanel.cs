/*
 * Shows the result of a game for one in a card at the right: the verdict, the wave reached, the
 * score and the best score. UIManager.GameOver calls ShowGameOverPanel, which fills the fields
 * that Build places in the card. The fields live as long as the panel, so another game only writes
 * them again.
 */
using System.Globalization;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>The end of a game for one: the score, beside the best one so far.</summary>
public sealed class GameOverPanel : EndPanel
{
    private readonly Title endGame = new() { Name = "text_endGame", Wraps = false };
    private readonly Strong reached = new() { Name = "text_reached", Tone = Tone.Soft, Wraps = false };
    private readonly Body currScoreTitle = new() { Name = "text_currScoreTitle", Tone = Tone.Soft, Wraps = false };
    private readonly Number currScore = new() { Name = "text_currScore", Align = Alignment.MiddleCenter };
    private readonly Body highScoreTitle = new() { Name = "text_highScoreTitle", Tone = Tone.Soft, Wraps = false };
    private readonly Strong highScore = new() { Name = "text_highScore", Wraps = false };

    public void ShowGameOverPanel(bool isWin)
    {
        // UIManager.GameOver looks at IsVisible first, so a second call for the same end neither
        // counts the score again nor reports to OnGameOver twice.
        IsVisible = true;
        // Without an entry under RecordKey the best score is 0. It is read before OnGameOver
        // below, so whatever that call does to the records doesn't show here.
        var best = LoginMgr.myUserInfo.timeLimitGameScores.GetValueOrDefault(UIManager.RecordKey);
        (currScoreTitle.Text, highScoreTitle.Text) = (Words("score") + "：", Words("highScore") + "：");
        endGame.Text = Words(isWin ? "victory" : "defeat");
        reached.Text = $"{Words("wave")} {ProcessManager.GetInstance().Reached}";
        currScore.CountTo(Game.TotalScore);
        highScore.Text = best.ToString(CultureInfo.InvariantCulture);
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    /// <summary>
    /// UIManager decides whether a summary of the session comes before the way home.
    /// </summary>
    public override void OnBtnBackClick() => UIManager.GetInstance().onShowResultView();

    protected override Element Build() => new Area
    {
        Children =
        [
            new Card
            {
                // The field stays in sight: somebody dances on it.
                Place = Place.At(Alignment.MiddleRight, new Edges(0, 0, 72, 0)), Width = 560, IsHigh = true,
                Padding = new Edges(40, 40), Spacing = 4, Align = Alignment.UpperCenter,
                Children =
                [
                    endGame, reached, new Space { Height = 8 }, currScoreTitle, currScore,
                    new Row
                    {
                        Spacing = 8,
                        Children = [new Symbol { Icon = Icons.Trophy, Size = 28, Tone = Tone.Gold }, highScoreTitle, highScore],
                    },
                    new Space { Height = 20 },
                    WaysOn(),
                ],
            },
        ],
    };
}
