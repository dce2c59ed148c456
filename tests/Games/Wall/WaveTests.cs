/*
 * Plays the waves of the wall game on a WallStage: when monsters come, what a hit does to them and
 * to the score, how one or two archers aim and shoot, and how a game ends. Tests with levels of
 * their own call Begin, which clears the field and starts the level. Those without them stay in
 * the warm-up with its flag bearer. Hits are mostly given directly through Hitted, and time moves
 * only by Game.Advance or Game.Wait.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using static Fletchwise.Games.Tests.Wall.WallStage;

namespace Fletchwise.Games.Tests.Wall;

public sealed class WaveTests
{
    /// <summary>
    /// One level with three monsters: two are due at once and the third after five seconds.
    /// </summary>
    private const string Three = "1,x,1|1|1,\"0|99|0,0|99|0,0|99|0\",0|0|5";

    [Fact]
    public void MonstersComeAtTheirTimesOneAFrame()
    {
        using var wall = new WallStage(levels: [Three]);
        wall.Begin(1);

        // Both are due at 0, yet a frame brings one. Two frames and 4.9 seconds make 4.93, still
        // too early for the third, and another 0.1 passes the 5.
        wall.Game.Advance(Frame);
        Assert.Single(Enemies);
        wall.Game.Advance(Frame);
        Assert.Equal(2, Enemies.Count);
        wall.Game.Advance(4.9f);
        Assert.Equal(2, Enemies.Count);
        wall.Game.Advance(0.1f);
        Assert.Equal(3, Enemies.Count);
    }

    [Fact]
    public void AnEmptyFieldBringsTheNextMonsterAtOnceAndThenTheNextLevel()
    {
        using var wall = new WallStage(levels: [Three, "2,x,1,0|99|0,0"]);
        wall.Begin(1);
        wall.Game.Advance(1.5f);

        // A copy is walked through, because hits may take enemies off the list, and a list that
        // changes during a foreach throws.
        foreach (var enemy in Enemies.ToArray()) enemy.Hitted(1, false, PlayerTypeEnum.First);
        wall.Game.Advance(1.5f);

        // About three seconds have gone by, so the third monster, due at 5, came early because the
        // field was empty. Its death clears the way to level 2.
        Assert.Single(Enemies).Hitted(1, false, PlayerTypeEnum.First);
        wall.Game.Wait(() => Waves.CurrLevel > 1, 20);
        Assert.Equal(2, Waves.CurrLevel);
    }

    [Fact]
    public void PointsCountAlsoForWhoLeavesByTheBackKey()
    {
        using var wall = new WallStage(levels: [Three]);
        wall.Begin(1);
        CountHits();
        wall.Add(1).Hitted(1, false, PlayerTypeEnum.First);
        var score = Rules.TotalScore;
        Assert.True(score > 0);

        // The score is read before the key is pressed, since leaving for Home gives up the scene.
        // The log shows what was sent.
        wall.Game.Stage.Input.Press(Key.Escape);
        wall.Game.Wait(() => wall.Game.SceneName == "Home", 20);
        Assert.Contains($"uploadScore:{score}", wall.Game.Logged);
        Assert.Empty(wall.Game.Errors);
    }

    [Fact]
    public void EachPieceOfArmourTakesAHit()
    {
        using var wall = new WallStage(levels: [Three]);
        wall.Begin(1);
        CountHits();
        var enemy = wall.Add(3);

        enemy.Hitted(2, false, PlayerTypeEnum.First);
        Assert.Equal(1, enemy.hp);
        Assert.False(enemy.isDead);

        // With hits of 1 this kind falls at the third. The first monster, hurt but alive, has
        // added nothing, so the total is exactly the num of one kill.
        var second = wall.Add(3);
        second.Hitted(1, false, PlayerTypeEnum.First);
        second.Hitted(1, false, PlayerTypeEnum.First);
        Assert.False(second.isDead);
        second.Hitted(1, false, PlayerTypeEnum.First);
        Assert.True(second.isDead);
        Assert.Equal(MonsterModule.GetInstance().GetData(3).num, Rules.TotalScore);

        // Whoever carries a spear runs from then on.
        var spearman = wall.Add(3);
        // Init is called again to give this monster weapon 3. The hit must come once it walks with
        // run1, to see it change to run2.
        spearman.Init(monsterId: 3, weaponId: 3, spawnGroupId: 2);
        wall.Game.Wait(() => spearman.Anim.Parameters.Flag("run1"), 3);
        spearman.Hitted(1, false, PlayerTypeEnum.First);
        wall.Game.Advance(0.1f);
        Assert.True(spearman.Anim.Parameters.Flag("run2"));
    }

    /// <summary>
    /// Without levels and Begin, the first enemy is the flag bearer of the warm-up. Balloons that
    /// are there already are subtracted, and his fall starts level 1 soon after.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void TheFlagBearerLeavesBalloonsButNoPoints(bool isHead, int balloons)
    {
        using var wall = new WallStage();
        CountHits();
        var before = wall.Game.Stage.FindAll<Balloon>().Count;

        Enemies[0].Hitted(1, isHead, PlayerTypeEnum.First);

        Assert.Equal(before + balloons, wall.Game.Stage.FindAll<Balloon>().Count);
        Assert.Equal(0, Rules.TotalScore);
        wall.Game.Advance(1.5f);
        Assert.Equal(1, Waves.CurrLevel);
    }

    /// <summary>
    /// Both lives use the same monster and group. The first is hit in the middle of its jump and
    /// has two seconds to fall, and the second has to reach a jump as well.
    /// </summary>
    [Fact]
    public void ABodyThatFellInAJumpJumpsAgain()
    {
        using var wall = new WallStage(levels: [Three]);
        wall.Begin(1);
        for (var life = 0; life < 2; life++)
        {
            var enemy = wall.Add(1, group: 1);
            wall.Game.Wait(() => enemy.Anim.State.StartsWith("Jump"), 20);
            enemy.Hitted(1, false, PlayerTypeEnum.First);
            wall.Game.Advance(2);
        }
    }

    /// <summary>
    /// The second shot has another strength, 30 after 38, so the bow's last speed changes only if a
    /// second arrow flew. The time counts from the first shot: 0.1 + 0.8 is too short, 0.1 + 0.9 is
    /// enough.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 1)]
    [InlineData(1.0f, 2)]
    public void OneShotASecondIsEnough(float seconds, int shots)
    {
        using var wall = new WallStage();
        ArclumeController.Instance!.OnShooting(38);
        wall.Game.Advance(0.1f);
        wall.Game.Advance(seconds - 0.1f);
        var flown = Rules.Field.Players[0].Bow.LastSpeed;

        ArclumeController.Instance.OnShooting(30);

        Assert.Equal(shots == 2, Rules.Field.Players[0].Bow.LastSpeed != flown);
    }

    [Theory]
    [InlineData("WildAttack")]
    [InlineData("WildAttackDouble")]
    public void TheArrowGoesWhereTheMousePoints(string scene)
    {
        using var wall = new WallStage(scene);
        var input = wall.Game.Stage.Input;
        // The point lies 4.2 above the enemy's own position and is turned into a place on the
        // screen for the mouse. Three seconds let the aim follow before the click.
        var place = Rules.Field.Eye.ToScreen(PlaceOf(Enemies[0]) + new Vector3(0, 4.2f, 0));
        input.Move(place.XY());
        wall.Game.Advance(3);

        input.Press();
        input.Release();
        wall.Game.Advance(1);

        // An empty list passes too, because a dead enemy may have been taken off it by now.
        Assert.True(Enemies is [] || Enemies[0].isDead);
    }

    [Fact]
    public void TheSecondArcherPlaysByKeys()
    {
        using var wall = new WallStage("WildAttackDouble", Three);
        wall.Begin(1);
        var enemy = wall.Add(1);
        var input = wall.Game.Stage.Input;
        var before = Rules.Field.Players[1].CrossHair.Euler.Y;

        input.Press(Key.D);
        wall.Game.Advance(0.3f);
        input.Release(Key.D);
        Assert.InRange(Rules.Field.Players[1].CrossHair.Euler.Y - before, 3, 40);

        input.Press(Key.E);
        wall.Game.Advance(Frame);
        Assert.Equal(1, wall.Arrows);
        // The points go to the player named in the hit, and the first archer's total stays at 0.
        enemy.Hitted(1, false, PlayerTypeEnum.Second);
        Assert.Equal((0, 10), (Rules.TotalScore, Rules.TotalScore_2P));
    }

    [Fact]
    public void EachOfTwoCentresOnlyHisOwnAim()
    {
        using var wall = new WallStage("WildAttackDouble");
        var (game, input) = (wall.Game, wall.Game.Stage.Input);
        input.Press(Key.D);
        game.Advance(0.5f);
        input.Release(Key.D);
        input.Move(game.PlaceOf("_btnCalibrationOffset_2P"));
        game.Advance(1);
        // Read only now, because the way of the mouse to the button turns the first archer's aim
        // too. What follows must leave that aim alone.
        var (first, second) = (Yaw(0), Yaw(1));
        Assert.NotEqual(270, second, 3f);

        input.Press();
        input.Release();
        game.Advance(UserSettings.ins.calibrationTime + 1);

        // 270 is straight ahead. Key D had taken the second aim more than 3 degrees away from it.
        Assert.Equal(270, Yaw(1), 0.5f);
        Assert.Equal(first, Yaw(0), 0.5f);

        static float Yaw(int player) => Rules.Field.Players[player].CrossHair.Euler.Y;
    }

    [Fact]
    public void AfterTheEndNothingCounts()
    {
        using var wall = new WallStage(levels: ["1,x,1,0|99|0,0"]);
        wall.Begin(1);
        CountHits();
        var enemy = wall.Add(1);
        // Far more than the wall has, which ends the game at once.
        Rules.SubHp(1000);
        Assert.True(Rules.IsOver);
        var score = Rules.TotalScore;

        enemy.Hitted(1, false, PlayerTypeEnum.First);
        // Long enough for a next level to begin if the end did not hold the waves back. By then
        // the wall is whole again.
        wall.Game.Advance(12);

        Assert.Equal(score, Rules.TotalScore);
        Assert.Equal(1, Waves.CurrLevel);
        Assert.Equal(Rules.HPMax, Rules.HP);
    }
}
