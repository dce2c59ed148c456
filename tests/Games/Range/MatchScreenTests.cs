/*
 * Checks what a match of two shows: the hidden bow, the announced sets and the result. Arrows are
 * scored straight through the mode, as Shoot does, and a short advance lets the screen catch up
 * before Text reads it by object name. The result view is then used to start over.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Screens;

namespace Fletchwise.Games.Tests.Range;

public sealed class MatchScreenTests : IDisposable
{
    private readonly Archer archer = new(gameType: 2);

    private PKGameMode Mode => (PKGameMode)archer.Mode;

    public void Dispose() => archer.Dispose();

    [Fact]
    public void TheBowIsHiddenUntilTheLastCallIsOver()
    {
        archer.Game.Advance(4);
        Assert.Equal(Vector3.Zero, archer.Bow.Transform.LocalScale);
        archer.Stage.Templates.Make(PKGameMode.ReadyView);
        // For 2.5 seconds after the view is made the bow must stay at scale zero, checked at every
        // tenth so that no brief flash slips through.
        for (var tenth = 0; tenth < 25; tenth++)
        {
            archer.Game.Advance(0.1f);
            Assert.Equal(Vector3.Zero, archer.Bow.Transform.LocalScale);
        }

        archer.Draw();
        Assert.Equal((Vector3.One, null), (archer.Bow.Transform.LocalScale, PKGameReadyView.ins));
    }

    [Fact]
    public void TheShootOffIsAnnouncedAndItsWinnerCrowned()
    {
        // Thirty equal arrows are five tied sets, hence 5 : 5 and a sixth.
        for (var arrow = 0; arrow < 30; arrow++) Shoot(5);
        archer.Game.Advance(0.1f);
        Assert.Equal(("Set 6", "5 : 5", "Set 6"), (Text("Round"), Text("TotalScore"), Text("Display")));

        // Rings go by player and not by order, so index 1 wins whoever begins, and 5 : 5 becomes 5
        // : 7.
        Shoot(Mode.currentPlayerIndex == 0 ? 5 : 9);
        Shoot(Mode.currentPlayerIndex == 0 ? 5 : 9);
        archer.Game.Advance(0.1f);
        var result = archer.Game.Find<PKGameSettleView>();
        var winner = result.GameObject.GetAllBelow<TextGraphic>().Single(text => text.Transform.Path.Contains("/Win"));
        Assert.Equal(("5", "7", "Winner"), (Text("Score1"), Text("Score2"), winner.Content));
        Assert.Contains("/Player2/", winner.Transform.Path);

        result.OnClick_Again();
        archer.Wait(() => !archer.Manager.gameOver).Draw();
        Assert.Equal(1, Mode.round);
        Assert.Empty(archer.Game.Errors);
    }

    private void Shoot(float rings)
    {
        Mode.HitTarget(rings);
        Mode.DoNextShoot();
    }

    private string? Text(string name)
        => archer.Stage.FindAll<TextGraphic>().FirstOrDefault(text => text.GameObject.Name == name)?.Content;
}
