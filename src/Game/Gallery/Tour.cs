using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Game.Gallery;

/// <summary>
/// Goes home, to the place of each game, and round once more: the report of the run tells how smoothly each visit began.
/// </summary>
internal sealed class Tour : Component
{
    private const int Rounds = 2;
    private const float StaySeconds = 2.5f;

    protected override void OnCreated()
    {
        GameObject.Persist();
        Start(Travel());
    }

    private IEnumerator<Wait> Travel()
    {
        GameCard[] games = [.. GameCards.All.Where(card => Stage.Scenes.Has(card.Scene))];
        // Nobody comes home sooner: the logo is shown for as long.
        yield return Wait.RealSeconds(StaySeconds);
        for (var round = 0; round < Rounds; round++)
        {
            yield return Wait.For(Stage.Scenes.Load("Home"));
            yield return Wait.RealSeconds(StaySeconds);
            foreach (var game in games)
            {
                GameMgr.gameType = game.Number;
                yield return Wait.For(Stage.Scenes.Load(game.Scene));
                yield return Wait.RealSeconds(StaySeconds);
            }
        }

        Stage.WantsToQuit = true;
    }
}
