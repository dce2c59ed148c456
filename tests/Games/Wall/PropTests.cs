/*
 * Plays the props of the wall game on a WallStage: barrels, balloons, the turret and the ice, and
 * besides them the level counter and the best score. Quiet levels keep monsters away, so that a
 * test adds its own and can count exactly. Begin starts a level, CountHits makes hits score,
 * PropTrigger sets a prop off directly, and Game.Advance lets its effect run.
 */
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using static Fletchwise.Games.Tests.Wall.WallStage;

namespace Fletchwise.Games.Tests.Wall;

public sealed class PropTests
{
    // Nobody comes by himself for a quarter of an hour.
    private const string Quiet = "1,x,1|1|1|1|1,\"0|99|0,0|99|0,0|99|0,0|99|0,0|99|0\",900|900|900|900|900";

    /// <summary>
    /// Two barrels are set off before the end. They bring nothing themselves, for the total is just
    /// the bonus for those left over, and the scene for two pays none.
    /// </summary>
    [Theory]
    [InlineData("WildAttack", 60)]
    [InlineData("WildAttackDouble", 0)]
    public void BarrelsThatAreLeftAreWorthABonusToWhoPlaysAlone(string scene, int bonus)
    {
        using var wall = new WallStage(scene, Quiet);
        wall.Begin(1);
        CountHits();
        foreach (var barrel in Waves.stagePropList.OfType<Barrel>().Take(2)) barrel.PropTrigger(PlayerTypeEnum.First);

        Rules.GameOver(true);

        Assert.Equal(bonus, Rules.TotalScore);
    }

    [Fact]
    public void ABalloonMendsTheWallBeforeItBringsPoints()
    {
        using var wall = new WallStage(levels: Quiet);
        wall.Begin(1);
        CountHits();
        // From 100 the wall falls to 92. The first balloon mends it to 97, the second to 100 with
        // its 2 spare points lost, and the third finds it whole and scores 5.
        Rules.SubHp(8);

        Assert.StartsWith("+5", Pop());
        Assert.Equal((97, 0), (Rules.HP, Rules.TotalScore));
        Pop();
        Pop();
        Assert.Equal((100, 5), (Rules.HP, Rules.TotalScore));
        // No time passes between the three balloons, so their texts have to be stacked, 40 to 50
        // apart, to stay readable.
        var heights = wall.Game.Stage.FindAll<Flotage>().ConvertAll(static text => text.Transform.Position.Y);
        Assert.All(heights.Zip(heights[1..]), static pair => Assert.InRange(pair.Second - pair.First, 40, 50));

        string Pop()
        {
            Enemy.CreateBalloon(Waves.stagePropList[0].Transform.Position, isHead: false);
            var balloon = wall.Game.Stage.FindAll<Balloon>()[^1];
            // Two triggers on one balloon bring one reward: two would have had the wall at 100
            // after the first call, not 97.
            balloon.PropTrigger(PlayerTypeEnum.First);
            balloon.PropTrigger(PlayerTypeEnum.First);
            return wall.Game.Find<Flotage>().Text.Content;
        }
    }

    [Fact]
    public void ABalloonThatIsUsedAgainCanBeSeenAndHit()
    {
        using var wall = new WallStage(levels: Quiet);
        var pool = BalloonPool.GetInstance();
        var balloon = pool.GetRedBalloon();
        balloon.IsSwitchedOn = true;
        balloon.Need<Balloon>().PropTrigger(PlayerTypeEnum.First);
        wall.Game.Advance(0.2f);
        pool.RecycleAll();

        // Only if the pool hands out the very same object does the check below say anything about
        // a balloon that has burst before.
        Assert.Same(balloon, pool.GetRedBalloon());
        balloon.IsSwitchedOn = true;

        Assert.True(balloon.Need<Balloon>().Skin.Enabled && balloon.Need<Balloon>().Shell.Enabled);
    }

    [Fact]
    public void TheTurretShootsAtEachTheNewestFirst()
    {
        using var wall = new WallStage(levels: Quiet);
        Assert.False(Prop<Turret>().Ready.GameObject.IsActive); // nor does it shoot yet
        wall.Begin(1);
        Assert.True(Prop<Turret>().Ready.GameObject.IsActive);
        Enemy[] enemies = [wall.Add(1), wall.Add(1), wall.Add(1), wall.Add(1)];
        wall.Game.Advance(0.1f);
        Prop<Turret>().PropTrigger(PlayerTypeEnum.First);

        // Nobody is dead after 0.7 seconds and the newest is after 1.2. From then on one more has
        // to fall every 1.6 seconds. FindIndex gives the lowest dead index, so i also means that
        // all older ones still live.
        wall.Game.Advance(0.7f);
        Assert.DoesNotContain(enemies, static enemy => enemy.isDead);
        for (var i = enemies.Length - 1; i >= 0; i--)
        {
            wall.Game.Advance(0.5f);
            Assert.Equal(i, Array.FindIndex(enemies, static enemy => enemy.isDead));
            // Whoever is dead already gets none, and costs no time.
            wall.Game.Advance(1.1f);
        }
    }

    [Fact]
    public void IceSlowsOnceForTenSeconds()
    {
        using var wall = new WallStage(levels: Quiet);
        wall.Begin(1);
        var enemy = wall.Add(1);
        var usual = enemy.speed;
        var ice = Prop<Ice>();
        ice.PropTrigger(PlayerTypeEnum.First);
        wall.Game.Advance(5);
        Assert.Equal(usual * StagePropertyModule.GetInstance().GetData(2).moderate, enemy.speed, 3);

        // Set off again halfway. Were the time to start anew, the enemy would still be slow 10.1
        // seconds after the first ice.
        ice.PropTrigger(PlayerTypeEnum.First);
        wall.Game.Advance(5.1f);

        Assert.Equal(usual, enemy.speed);
    }

    [Fact]
    public void TheLevelIsShownFromTheFirstToTheLast()
    {
        using var wall = new WallStage(levels: [.. Enumerable.Range(1, 5).Select(static level => $"{level},x,1,0|99|0,900")]);
        var shown = wall.Text("UIRoot", "_textProcess");
        Assert.False(shown.IsActive);

        Assert.Equal("3/5", At(3));
        Assert.Equal("5/5", At(5));
        // There is no level 6, and the counter stays at the last one.
        Assert.Equal("5/5", At(6));

        string At(int level)
        {
            wall.Begin(level);
            wall.Game.Advance(Frame);
            return shown.Need<TextGraphic>().Content;
        }
    }

    /// <summary>
    /// Against a kept 300, a score of 250 changes nothing and 310 takes its place, both in the
    /// account and on the end panel.
    /// </summary>
    [Theory]
    [InlineData(250, "300")]
    [InlineData(310, "310")]
    public void OnlyABetterScoreIsKept(int score, string shown)
    {
        using var wall = new WallStage(levels: Quiet);
        LoginMgr.myUserInfo.timeLimitGameScores["WildAttack"] = 300;
        wall.Begin(1);
        Rules.SetScore(score);
        Rules.GameOver(true);
        // Nobody has to wait for the end panel.
        Assert.Equal(Math.Max(score, 300), LoginMgr.myUserInfo.timeLimitGameScores["WildAttack"]);
        wall.Game.Advance(8);

        Assert.Equal(shown, wall.Text("GameOverPanel", "text_highScore").Need<TextGraphic>().Content);
        Assert.EndsWith($" 1/{ProcessManager.LevelCount}", wall.Text("GameOverPanel", "text_reached").Need<TextGraphic>().Content);
    }
}
