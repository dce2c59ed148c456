/*
 * Shows the result of a finished match and leads on to a rematch. The winner comes from Settle, as
 * the index of the first Win; where nobody has one, IndexOf gives -1, which stands for a draw.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Who has won a match, and by how many set points.</summary>
[Template(TargetMatch.SettleView)]
public sealed class PKGameSettleView : GameSettleView
{
    /// <summary>The same two players once more.</summary>
    public override void OnClick_Again()
    {
        GameAssistUI.ins?.recordPlayerRecordsWhenGameTryAgain();
        // Players who are apart must both agree, so a rematch is asked for; two at one device
        // start at once.
        if (MatchPlayers.AreApart) AskForRematch();
        else Stage.Scenes.Load("Game");
    }

    protected override Element Build()
    {
        var match = GameMgr.ins?.gameMode as TargetMatch ?? throw new InvalidOperationException("pkMatchType Error");
        var points = Array.ConvertAll(match.totalScores, static points => (float)points);
        return Verdict(new MatchResult { Key = "pk_set-points", Points = points, Winner = Winner(match) }, WaysOn());
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Settle is called a second time here, after Build, so it must give the same answer when
        // repeated.
        if (MatchPlayers.AreApart && GameMgr.ins?.gameMode is TargetMatch match) TellWinner(Winner(match));
    }

    /// <returns>less than 0: it is a draw</returns>
    private static int Winner(TargetMatch match) => Array.IndexOf(match.Settle(), TargetMatch.Win);
}
