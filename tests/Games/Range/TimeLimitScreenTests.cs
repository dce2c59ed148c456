/*
 * Checks the screens around a game against the clock: the rules, the choice of a distance by
 * click, hand or key, and the result. Time stands still until a distance is chosen, so the tests
 * read the clock's scale to tell whether play has begun. Text fetches what a label shows by the
 * name of its object.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Range.Screens;

namespace Fletchwise.Games.Tests.Range;

public sealed class TimeLimitScreenTests
{
    [Fact]
    public void ANewPlayerReadsTheRulesAndChoosesADistance()
    {
        using var archer = new Archer(gameType: 1, before: () => UserSettings.ins.gameRuleGuideFinish.Clear());
        var rules = archer.Game.Find<GameRuleView>();
        rules.Click();
        Assert.Equal("Shoot as many arrows as you can before time runs out.", Text(archer, "Content"));

        // Two more clicks, 1.1 seconds apart, finish the rules. They are then noted as read for
        // game type 1, but the clock stays at zero until a distance is chosen.
        for (var page = 0; page < 2; page++)
        {
            archer.Game.Advance(1.1f);
            rules.Click();
        }

        archer.Game.Advance(0.1f);
        Assert.Contains(1, UserSettings.ins.gameRuleGuideFinish);
        Assert.Equal(0, archer.Stage.Clock.Scale);

        archer.Game.Advance(0.5f);
        archer.Click("Item30");
        Assert.Equal((1, 30), (archer.Stage.Clock.Scale, archer.Target.distance));
        Assert.Equal(("01 : 00", "–"), (Text(archer, "timeTxt"), Text(archer, "highestScoreTxt")));
    }

    [Fact]
    public void ThePointerWakesOnWhatLeadsOnAlsoInAHandThatMoves()
    {
        using var player = new BowPlayer(gameType: 1, hasBow: true);
        player.Game.Controller.PointAt(0.3f, 0.3f);
        player.Game.Advance(2);
        // Cleared after the player was set up, so that the second load brings the rules back while
        // the hand is already pointing.
        UserSettings.ins.gameRuleGuideFinish.Clear();
        player.Game.Load("Game", 1);
        player.Game.Advance(0.1f);
        // A small move of the hand must not take the selection away from the button.
        player.Game.Controller.PointAt(0.32f, 0.3f);
        player.Game.Advance(1);

        Assert.Equal("Next", SB_EventSystem.ins?.simulateMouse.GetCurrentSelectable()?.GameObject.Name);
    }

    [Fact]
    public void KeysChooseADistanceToo()
    {
        using var archer = new Archer(gameType: 1);
        archer.Game.Advance(0.5f);
        // From 10 the keys lead to 20, to 30 and back to 20, which Return then takes. Each gets
        // its own tenth of a second, so none is lost in a shared frame.
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Left, Key.Return])
        {
            archer.Stage.Input.Press(key);
            archer.Stage.Input.Release(key);
            archer.Game.Advance(0.1f);
        }

        Assert.Equal((20, 1), (archer.Target.distance, archer.Stage.Clock.Scale));
    }

    [Fact]
    public void TheResultCountsUpBesideTheBestOne()
    {
        using var archer = new Archer(gameType: 1, before: () => LoginMgr.myUserInfo.timeLimitGameScores["50"] = 96);
        archer.Game.Advance(0.5f);
        archer.Click("Item50").Draw();
        Assert.Equal("96.0", Text(archer, "highestScoreTxt"));
        archer.Mode.HitTarget(95.3f);
        // Outlasts the minute and leaves time for the numbers to count up to 95.3, which is 0.7
        // below the 96 set above.
        archer.Game.Advance(63);

        var lit = archer.Stage.FindAll<Image>().Count(image => image is { GameObject: { Name: "Lit", IsActive: true } });
        Assert.Equal((3, "95.3", "0.7 short of your best"), (lit, Text(archer, "Score"), Text(archer, "Rest")));

        archer.Game.Find<TimeLimitGameSettleView>().OnClick_Again();
        archer.Wait(() => !archer.Manager.gameOver).Draw();
        // Playing again goes straight to 50 metres, without the view that asks for a distance.
        Assert.Equal((50, null), (archer.Target.distance, TimeLimitGameDistanceSelectView.ins));
        Assert.Empty(archer.Game.Errors);
    }

    private static string? Text(Archer archer, string name)
        => archer.Stage.FindAll<TextGraphic>().FirstOrDefault(text => text.GameObject.Name == name)?.Content;
}
