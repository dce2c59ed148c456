/*
 * Tests the fruit game by its rules: lives, scores, special fruits, bombs, pausing and loading.
 * The constructor loads the scene up to its menu, Begin starts a game, and the tests then either
 * let time pass or drive GamingManager directly by spawning fruits and reporting them as hit or
 * arrived. Results are read from the score, the lives, the fruits in the field and the clock,
 * whose scale some fruits change. One test lets a FruitPlayer play on its own, and one uses a
 * second stage with a gun that has a magazine.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Fruit;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Rules;
using Fletchwise.Games.Fruit.Screens;

namespace Fletchwise.Games.Tests.Fruit;

public sealed class FruitGameTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly GameStage game = new();

    /// <summary>
    /// The test framework builds a new instance for each test case, so each starts from a freshly
    /// loaded menu with no game running.
    /// </summary>
    public FruitGameTests()
    {
        game.Advance(4);
        game.Load("FruitMaster", gameType: 15);
        game.Advance(0.5f);
    }

    private GamingManager Rules => game.Find<GamingManager>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnIdlePlayerLosesThreeFruitsAndComesBackToTheMenu()
    {
        Begin();
        var fuse = game.Find<Fuse>();
        var hiss = fuse.Need<SoundSource>();
        game.Wait(() => fuse.Left <= 0.5f, 5);
        // With half a second left the fuse hisses and the cannon has not fired; the sound must end
        // with the fuse.
        Assert.Equal((false, true), (Rules.Cannon.IsFireAnimating, hiss.IsPlaying));
        game.Wait(() => Rules.Cannon.IsFireAnimating, 1.1f);
        game.Advance(Frame);
        Assert.Equal((0, false), (fuse.Left, hiss.IsPlaying));
        Assert.Equal(1, Rules.FruitWaves);
        // The second wave brings a bomb.
        game.Wait(() => !Rules.IsGameStarted(), 60);
        Assert.DoesNotContain(game.Find<FruitMenu>().Transform.Tree(), part => part is { Name: "WaysOn", IsActive: true });
        // The ways on appear a while after the game is over, so the same search fails just before
        // this and succeeds after it.
        game.Advance(2.1f);
        Assert.Contains(game.Find<FruitMenu>().Transform.Tree(), part => part is { Name: "WaysOn", IsActive: true });

        game.Find<OverallLogics>().StartGame();
        Assert.True(Rules.IsGameStarted());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APlayerWhoHitsReachesTheDrawnWaves()
    {
        Begin();
        // The fixed seed makes the player's small errors the same in each run.
        new FruitPlayer(game, errorDegrees: 0.1f, seed: 1).Play(mostSeconds: 240);
        Assert.True(Rules.FruitWaves > 6, $"only wave {Rules.FruitWaves}, with {Rules.Scores} points");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EachFullHundredGivesALifeBack()
    {
        Rules.StartScores = 95;
        Begin();
        Rules.AFruitArrived(Rules.Spawn(FruitType.Normal));
        // A fruit that arrives unhit costs one of the three lives.
        Assert.Equal(2, Rules.Life);
        Hit(FruitType.Normal, isCritical: true);
        // A critical hit gives 10 points, so 95 becomes 105, passes 100 and brings the lost life
        // back.
        Assert.Equal((105, 3), (Rules.Scores, Rules.Life));
        for (var i = 0; i < 10; i++) Hit(FruitType.Normal, isCritical: true);
        // Ten more critical hits lead to 205 and past 200, but with three lives there is none to
        // give back.
        Assert.Equal((205, 3), (Rules.Scores, Rules.Life));
    }

    [Fact]
    public void AFrozenBananaHalvesTimeForFiveSeconds()
    {
        Begin();
        Hit(FruitType.FrozenBanana);
        Assert.Equal(0.5f, game.Stage.Clock.Scale);
        // Advance does not count game time: 4.9 and 0.2 seconds go past the five although the
        // clock runs at half speed.
        game.Advance(4.9f);
        Assert.Equal(0.5f, game.Stage.Clock.Scale);
        game.Advance(0.2f);
        Assert.Equal((1, 0), (game.Stage.Clock.Scale, game.Find<Frost>().Amount));
    }

    [Fact]
    public void APomegranateHoldsTheFieldUntilItsFifthHit()
    {
        Begin();
        var other = Rules.Spawn(FruitType.Normal);
        var pomegranate = Rules.Spawn(FruitType.ComboPomegranate);
        var place = Vector3.Zero;
        for (var hit = 1; hit <= 5; hit++)
        {
            Rules.OnFruitHit(pomegranate, pomegranate.Transform.Position, bCritical: true);
            Assert.Equal(hit / 5f, pomegranate.Pomegranate?.Cracks.Share);
            game.Advance(2 * Frame);
            // The field is held from the first hit, so the place is taken after it, and the other
            // fruit must still be there after hits two to four.
            if (hit == 1) place = other.Transform.Position;
            else if (hit < 5) Assert.Equal(place, other.Transform.Position);
        }

        // The five hits come to 5 points in all, although each was reported as critical.
        Assert.Equal(5, Rules.Scores);
        Assert.Equal([other], Rules.FruitsInField);
        game.Advance(0.1f);
        Assert.NotEqual(place, other.Transform.Position);

        var late = Rules.Spawn(FruitType.ComboPomegranate);
        Rules.OnFruitHit(late, late.Transform.Position, bCritical: false);
        // A pomegranate hit once and then left alone is gone after about five seconds.
        game.Advance(5.1f);
        Assert.True(late.IsDestroyed);
    }

    [Fact]
    public void ARainbowAppleClearsTheField()
    {
        Begin();
        for (var i = 0; i < 3; i++) Rules.Spawn(FruitType.Normal);
        Hit(FruitType.RainbowApple);
        game.Advance(1);
        Assert.Empty(Rules.FruitsInField);
        Assert.Equal(20, Rules.Scores);
    }

    [Fact]
    public void ABombIsHarmlessOnlyWhenItIsShot()
    {
        Begin();
        Hit(FruitType.Bomb);
        // A bomb that is shot gives points and costs no life.
        Assert.Equal((5, 3), (Rules.Scores, Rules.Life));
        Rules.AFruitArrived(Rules.Spawn(FruitType.Bomb));
        // A bomb that arrives does not end the game at once but about two seconds later, between
        // 1.9 and 2.1.
        game.Advance(1.9f);
        Assert.True(Rules.IsGameStarted());
        game.Advance(0.2f);
        Assert.False(Rules.IsGameStarted());
    }

    [Fact]
    public void APausedGameStandsStillUntilTheNextShot()
    {
        Begin();
        Rules.PauseGame();
        // Spawned during the pause, so that there is something whose standing still can be seen.
        var fruit = Rules.Spawn(FruitType.Normal);
        var place = fruit.Transform.Position;
        game.Advance(30);
        Assert.Equal(place, fruit.Transform.Position);

        var arrows = game.Stage.FindAll<ArrowBehavior>().Count;
        Rules.ArclumeFireArrow(30);
        game.Advance(0.1f);
        // The shot that ends the pause is used up by it: the number of arrows stays the same.
        Assert.Equal((false, arrows), (Rules.IsGamePaused(), game.Stage.FindAll<ArrowBehavior>().Count));
        Assert.NotEqual(place, fruit.Transform.Position);

        Rules.PauseGame();
        Rules.ExitGame();
        // Leaving from within a pause has to set the clock going again, too.
        Assert.Equal((false, 1), (Rules.IsGameStarted(), game.Stage.Clock.Scale));
    }

    [Theory]
    [InlineData(DeviceMode.Gun, 2)]
    [InlineData(DeviceMode.Archery, 1)]
    public void ABowTakesLongerToLoad(DeviceMode mode, int shots)
    {
        Begin();
        game.Advance(1);
        GlobalData.MyDeviceMode = mode;
        var before = game.Stage.FindAll<ArrowBehavior>().Count;
        Rules.ArclumeFireArrow(30);
        game.Advance(0.3f);
        Rules.ArclumeFireArrow(30);
        // After 0.3 seconds the gun is ready and both shots fly, while the bow is still loading
        // and its second shot is dropped.
        Assert.Equal(before + shots, game.Stage.FindAll<ArrowBehavior>().Count);
    }

    [Fact]
    public void ABulletGoesThroughAllFruitsInLineAndLeavesAHoleInAnIsland()
    {
        GlobalData.MyDeviceMode = DeviceMode.Gun;
        Begin();
        game.Advance(1);
        // Lined up at 40, 80 and 120 straight ahead, so that one bullet can pass through all
        // three.
        for (var i = 1; i <= 3; i++) Rules.Spawn(FruitType.Normal).Transform.Position = new Vector3(0, 0, 40 * i);
        ShootTowards(Vector3.UnitZ);
        // Three hits through the middle at 10 points each.
        Assert.Equal((0, 30), (Rules.FruitsInField.Count, Rules.Scores));

        game.Advance(1);
        ShootTowards(new Vector3(-104, -4, 160));
        game.Advance(0.5f);
        Assert.NotNull(game.Stage.Find<Spot>());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnEmptyMagazineHasToBeChanged()
    {
        using var armed = new GameStage(controller: "Pistol K3");
        armed.Advance(2);
        armed.Load("FruitMaster", gameType: 15).Advance(1);
        armed.Find<OverallLogics>().StartGame();
        var rules = armed.Find<GamingManager>();
        // Two pulls more than the 15 rounds, a quarter of a second apart: the count must stop at 0
        // and the shots at 15.
        for (var shot = 0; shot < 17; shot++)
        {
            armed.Advance(0.25f);
            armed.Controller.Shoot();
        }

        armed.Advance(0.1f);
        Assert.Equal((0, 15), (rules.UI.Magazine.bulletCount, rules.UI.Magazine.numberOfShotsFired));
        rules.ExitGame();
        armed.Advance(0.1f);
        Assert.Empty(armed.Stage.FindAll<TipBulletNumber>());
        armed.Controller.RemoveMagazine().InsertMagazine();
        armed.Advance(0.1f);
        Assert.Equal(15, rules.UI.Magazine.bulletCount);
    }

    [Fact]
    public void NothingOfOneGameReachesTheNext()
    {
        Begin();
        Hit(FruitType.FrozenBanana);
        Rules.AFruitArrived(Rules.Spawn(FruitType.Bomb));
        Rules.AFruitArrived(Rules.Spawn(FruitType.Bomb));
        var cannonAt = Rules.Cannon.Transform.Position;
        Rules.ExitGame();
        Assert.Equal((1, cannonAt), (game.Stage.Clock.Scale, Rules.Cannon.Transform.Position));
        game.Find<OverallLogics>().StartGame();
        Assert.Empty(Rules.FruitsInField);
        // Longer than the two seconds after which an arrived bomb ends a game, so an end left
        // pending by the first game would show here.
        game.Advance(3);
        Assert.True(Rules.IsGameStarted());

        Hit(FruitType.FrozenBanana);
        game.Load("Home");
        // Leaving the scene during the slow time must also bring the clock back to 1.
        Assert.Equal(1, game.Stage.Clock.Scale);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The second place lies 0, 0.5 and 0.7 away from the line to the first, which runs along z.
    /// Half a unit still counts as the middle, 0.7 does not.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100, 0, 0, 5, true)]
    [InlineData(0, 0, 100, 0.5f, 0, 60, true)]
    [InlineData(0, 0, 100, 0.7f, 0, 60, false)]
    public void AShotThroughTheMiddleIsCritical(float x, float y, float z, float px, float py, float pz, bool isCritical)
        => Assert.Equal(isCritical, FruitBehavior.IsCritical(new Vector3(x, y, z), new Vector3(px, py, pz)));

    [Fact]
    public void AFieldInWhichFruitsFlyAllocatesNothing()
    {
        Begin();
        // Until the last piece of the greeting has sunk.
        game.Advance(8);
        for (var i = 0; i < 5; i++) Rules.Spawn(FruitType.FrozenBanana);
        // Keeps the cost of spawning the five fruits out of the count.
        game.Advance(1);
        var busy = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Advance(Frame);
            if (GC.GetAllocatedBytesForCurrentThread() > before) busy++;
        }

        Assert.InRange(busy, 0, 4);
    }

    /// <summary>With a shot in the menu; one more makes hits count.</summary>
    private void Begin()
    {
        game.Find<OverallLogics>().StartGame();
        game.Advance(0.1f);
        Rules.ArclumeFireArrow(30);
    }

    private void ShootTowards(Vector3 place)
    {
        // Projects the place onto the screen, so that the crosshair lies over it and the shot goes
        // there.
        Rules.Crosshair.Position = Rules.Cam.ToScreen(place).XY();
        Rules.ArclumeFireArrow(30);
    }

    private void Hit(FruitType type, bool isCritical = false)
    {
        var fruit = Rules.Spawn(type);
        // Reports the hit directly, with no arrow in flight, so neither aim nor loading time plays
        // a part.
        Rules.OnFruitHit(fruit, fruit.Transform.Position, isCritical);
    }
}
