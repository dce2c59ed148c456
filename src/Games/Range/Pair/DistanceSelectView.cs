/*
 * Hands the chosen distance to the running GameController; while another mode or none is running,
 * the choice does nothing.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Pair;

/// <summary>Both shoot at the same distance.</summary>
[Template(GameController.DistanceView)]
public sealed class DistanceSelectView : DistanceChoice
{
    protected override void Choose(int meters) => (GameMgr.ins?.gameMode as GameController)?.HandleSelectDistance(meters);
}
