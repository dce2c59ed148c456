/*
 * Shows both scores and the winner of the finished match, and offers two ways to play again.
 * OnClick_Again keeps scene and match and only resets them, while ChooseAgain loads the active
 * scene anew, so that the distance is asked for again.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Pair;

/// <summary>Who has more rings after the minute. Both may want revenge.</summary>
[Template(GameController.SettleView)]
public sealed class PKGameSettleViewNew : GameSettleView
{
    private static GameController? Match => GameMgr.ins?.gameMode as GameController;

    /// <summary>At once, and at the same distance.</summary>
    public override void OnClick_Again()
    {
        if (Match is not { } match) return;
        Shade.Linger(ViewOrder.Result);
        GameObject.Destroy();
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        GameDisplays.Show(true);
        // InitGame must come first: it sets gameStart to false, and HandleSelectDistance sets it
        // to true. It leaves targetDistance alone, so the old distance is still there to pass on.
        match.InitGame();
        match.HandleSelectDistance(match.targetDistance);
    }

    protected override Element Build() => Match is not { } match ? new Area() : Verdict(
        new MatchResult { Key = "pair_rings", Points = match.scores, Format = Rings.Format, Winner = match.Winner },
        WaysOn(Icons.Back, ChooseAgain));

    /// <summary>Another distance.</summary>
    private void ChooseAgain() => Stage.Scenes.Load(Stage.Scenes.Active.Name);
}
