/*
 * Checks what is different when the player holds a gun: bullets arrive fast, cost rounds and can
 * run out. Most tests use an Archer whose device mode is set before the game loads, and empty the
 * magazine by calling its manager directly, which spares them fifteen real shots. The rifle test
 * builds its own stage, because there the link itself has to bring the right magazine. The last
 * tests load timed games and a match, to see that a shot is counted once and in time.
 */
using Fletchwise.App.Playing;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Targets;
using Billboard = Fletchwise.Games.Archer.Aiming.Billboard;

namespace Fletchwise.Games.Tests.Range;

public sealed class GunTests : IDisposable
{
    /// <summary>
    /// The mode is set in the callback that runs before the "Game" scene loads, so that the scene
    /// is built for a gun.
    /// </summary>
    private readonly Archer archer = new(before: () => GlobalData.MyDeviceMode = DeviceMode.Gun);

    private int? Rounds => archer.Game.Find<Billboard>().bulletManager?.bulletCount;

    public void Dispose() => archer.Dispose();

    [Fact]
    public void ABulletScoresAtOnceAndCostsARound()
    {
        archer.Draw().AimAtTarget(right: 0.5f);
        var bullet = archer.Shoot();
        // Half a second is the most a bullet may take; an arrow over the same range needs more
        // than three.
        archer.Wait(() => bullet.isHit, mostSeconds: 0.5f);
        Assert.Equal("6.0", archer.Stage.Find<HitTargetNumber>()?.Need<TextGraphic>().Content);
        // The magazine starts with 15, and one shot leaves 14.
        Assert.Equal(14, Rounds);
        archer.Draw();
    }

    [Fact]
    public void AnEmptyMagazineShootsNothing()
    {
        for (var round = 0; round < 15; round++) archer.Game.Find<Billboard>().bulletManager?.FireBullet();
        archer.Draw();
        // Fired twice on purpose: the second try must not put up another tip beside the first.
        archer.Bow.ADS_fire(bAddCount: true);
        archer.Bow.ADS_fire(bAddCount: true);
        Assert.Empty(Arrow.arrowSet);
        var tip = Assert.Single(archer.Stage.FindAll<TipBulletNumber>());
        // Whoever has but a mouse finds no other way to shoot on.
        Assert.Contains(tip.GameObject.GetAllBelow<TextGraphic>(), static text => text.Content == "R");
        Assert.True(archer.Bow.IsCanShoot());

        // A full magazine has to take the tip away and let the next shot through.
        archer.Game.Find<Billboard>().bulletManager?.ResetBullets();
        Assert.Empty(archer.Stage.FindAll<TipBulletNumber>());
        archer.Shoot();
    }

    [Theory]
    [InlineData("Game")]
    [InlineData("Hyperspace01")]
    public void ARifleThatIsLinkedDuringTheGameHasAllItsRounds(string scene)
    {
        using var game = new GameStage(
            new GameStart { Scene = scene, IsStandalone = true, Controller = "Rifle K52", ConnectsAtOnce = true },
            controller: "Rifle K52");
        game.Advance(5);
        game.Controller.Shoot();
        game.Advance(0.5f);
        // It says once more what it is.
        game.Find<BluetoothAim>().GetDeviceAndSystemInfoEvent();
        // 29 after one shot means that the rifle began with 30. The repeated report must not fill
        // the magazine again.
        Assert.Equal(29, game.Find<BulletManager>().bulletCount);
    }

    [Fact]
    public void AGameThatEndsWithTheLastRoundSaysSo()
    {
        archer.Game.Load("Game", gameType: 1).Advance(0.5f);
        archer.Click("Item30").Draw();
        for (var round = 0; round < 15; round++) archer.Game.Find<Billboard>().bulletManager?.FireBullet();
        archer.Game.Advance(0.5f);
        // Any content with a 5 followed by another digit passes, so the test does not hang on the
        // exact time.
        Assert.Matches(@"5\d", archer.Stage.Find("Spared")?.Need<TextGraphic>().Content);
    }

    [Fact]
    public void ABulletThatLeavesTheRangeMissesOnce()
    {
        archer.Game.Load("Game", gameType: 1).Advance(0.5f);
        var outcomes = new List<float>();
        ((TimeLimitGameMode)archer.Mode).onHitTargetEvent += outcomes.Add;
        // Aims far above the target, so the bullet flies out of the range.
        archer.Click("Item30").Draw().AimAt(new(0, 20, 60));
        var bullet = archer.Shoot();
        archer.Wait(() => bullet.IsDestroyed, mostSeconds: 2);
        // One more draw and a second of play leave time for a second report of the same miss,
        // which would lengthen the list.
        archer.Draw().Game.Advance(1);
        Assert.Equal([0], outcomes);
        Assert.Empty(archer.Game.Errors);
    }

    [Fact]
    public void AMatchCountsEveryBulletBeforeTheTurnGoesOn()
    {
        archer.Game.Load("Game", gameType: 2);
        var match = Assert.IsType<PKGameMode>(archer.Mode);
        for (var shot = 0; shot < 6; shot++)
        {
            // Noted before the shot, to see the turn pass on. The wait also ends when a new round
            // begins, as the player on turn may then be the same as before.
            var player = match.currentPlayerIndex;
            archer.Draw().AimAtTarget().Shoot();
            archer.Wait(() => match.currentPlayerIndex != player || match.round > 1);
        }

        // Six shots at the centre, three from each player, end the round level, and each gets one
        // point.
        Assert.Equal((2, 1, 1), (match.round, match.totalScores[0], match.totalScores[1]));
        Assert.Empty(archer.Game.Errors);
    }
}
