/*
 * Plays the levels of the space game on a GameStage with a simulated controller. Enter loads a
 * level, after which Level gives access to the running GeneratingTarget, and the tests either aim
 * and shoot through the controller or call the level's methods directly. Shoot turns a place on
 * the canvas into a pixel, ShootAt takes a button's pixel, and both end in ShootAtPixel. A shot is
 * only fired there, so the caller has to advance the game before looking at the result.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;
using Fletchwise.Games.Displays;
using HyperspaceGame;

namespace Fletchwise.Games.Tests.Space;

public sealed class SpaceGameTests : IDisposable
{
    private readonly GameStage game = new();
    /// <summary>
    /// Room for a sixtieth of a second of sound on all channels.
    /// </summary>
    private readonly float[] heard = new float[Signal.Rate / 60 * Mixer.Channels];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Read anew on each use, as loading a scene may replace the level. It throws until Enter has
    /// started one.
    /// </summary>
    private static GeneratingTarget Level => GeneratingTarget.gm ?? throw new InvalidOperationException("No level runs.");

    [Fact]
    public void AGunPlaysFromTheFirstTargetToTheEndAndHome()
    {
        Enter("Hyperspace01");
        game.Advance(3.8f);
        Assert.False(Level.isbegin);
        var seconds = 3.9f;
        // The time is summed up in quarter seconds; the 1/30 s that Shoot spends on aiming is not
        // in it.
        for (; !Level.stop; seconds += 0.25f)
        {
            // Taking the magazine out and putting it back fills it again.
            if (Level.Magazine.clipsize == 0) game.Controller.RemoveMagazine().InsertMagazine();
            foreach (var target in Level.Targets)
            {
                // One shot per turn, at the first target not yet hit, so that no round goes to a
                // spent one.
                if (target.beShooted) continue;
                Shoot(target.Place);
                break;
            }

            game.Advance(0.25f);
        }

        var end = game.Find<GameOverUI>();
        Assert.InRange(seconds, 60, 154.1f);
        Assert.InRange(end.Score, 250, 300);
        Assert.Equal("30", end.Shown.Hits);
        Assert.Equal(end.Shown.Shots, $"{UserGameAnalyse1.Instance?.shootingCount}");
        Assert.Equal(game.Find<UIManager>().ShownScore, $"{end.Score:D3}");

        // Meant for a ring that was there a moment ago.
        var place = game.PlaceOf("BtnNext");
        ShootAt("BtnNext");
        game.Advance(1);
        Assert.Equal(("Hyperspace01", place), (game.SceneName, game.PlaceOf("BtnNext")));
        // The same shot works now that the result has been in view for a second.
        ShootAt("BtnNext");
        game.Wait(() => game.SceneName == "Hyperspace02", 5);
        game.Advance(1);
        TipBulletNumber.Show(playerType: null, stays: true);
        game.Stage.Input.Press(Key.Escape);
        game.Advance(0.1f);
        // Over the result, the tip would hide the way out.
        Assert.True(OrderOf<TipBulletNumber>() < OrderOf<GameResultView>());
        // Escape has to be let go first, or the second press would not be a new one.
        game.Stage.Input.Release(Key.Escape);
        game.Stage.Input.Press(Key.Escape);
        game.Wait(() => game.SceneName == "Home", 5);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ALevelThatNobodyPlaysEndsInTime()
    {
        Enter("Hyperspace03");
        var start = game.Stage.Clock.GameSeconds;
        game.Wait(() => Level.Targets.Any(), 10);
        var ring = Level.Targets.First();
        var seconds = ring.GetDuration();
        // From now on all that is new is heard, and a ring ticks when little is left of it.
        game.Stage.Resources.Clip("Audios/tick")?.Samples();
        // A new mixer drops what is already playing, so the first sound above zero is the tick.
        game.Stage.Mixer = new Mixer(new Log());
        game.Wait(() =>
        {
            game.Stage.Mixer.Mix(heard);
            return heard.Max() > 0;
        }, 10);
        // The tick comes with 30% of the ring's time left: a ring of 4 s would tick at 1.2 s, give
        // or take 0.08 s.
        Assert.Equal(0.3f, ring.GetDuration() / seconds, 0.02f);

        Level.OnSeparation();
        // With the magazine out, this must not count as a shot, which the "0" shots at the end
        // confirm.
        Level.Shooting(bAddCount: true);
        // Advances to 100.2 s after the start, whatever the waiting took: after 12 s, another 88.2
        // s.
        game.Advance(100.2f - (float)(game.Stage.Clock.GameSeconds - start));
        Assert.True(Level.stop);
        // After the end, a shot from the empty gun must not bring up the tip about bullets.
        Level.Shooting(bAddCount: true);
        game.Advance(0.1f);
        Assert.Empty(game.Stage.FindAll<TipBulletNumber>());
        Assert.Equal(("0", "0", "0%"), game.Find<GameOverUI>().Shown);
    }

    [Theory]
    [InlineData(DeviceMode.Gun, 2)]
    [InlineData(DeviceMode.Archery, 1)]
    public void ABowTakesLongerToLoad(DeviceMode mode, int shots)
    {
        Enter("Hyperspace01");
        // Has to follow Enter, which sets the mode to Gun.
        GlobalData.MyDeviceMode = mode;
        Level.Shooting(bAddCount: true);
        // 0.3 s is enough for a gun to fire again but not for a bow, whose second shot is dropped.
        game.Advance(0.3f);
        Level.Shooting(bAddCount: true);
        Assert.Equal(shots, Level.Magazine.Shots);
    }

    [Fact]
    public void AHitOnTheRimIsNeitherAScoreNorAMiss()
    {
        Enter("Hyperspace01");
        game.Wait(() => Level.Targets.Count == 1, 5);
        Assert.Equal(0, game.Stage.Find("Body")?.Transform.LocalScale.X);
        // 102 from the centre still meets the target but lies outside the rings: a shot is
        // counted, no points are shown. At 11 the next one scores 9.
        Shoot(Level.Targets[0].Place + new Vector2(102, 0));
        game.Advance(0.3f);
        Assert.Equal((0, 0, 1), (Level.score, game.Stage.FindAll<Score>().Count, Level.Magazine.Shots));
        Shoot(Level.Targets[0].Place + new Vector2(11, 0));
        game.Advance(0.3f);
        Assert.Equal((9, 1), (Level.score, game.Stage.FindAll<Score>().Count));
    }

    [Fact]
    public void ASpentTargetHidesNoOther()
    {
        Enter("Hyperspace01");
        game.Wait(() => Level.Targets.Count == 2, 20);
        // Puts two targets on the same spot. The first two shots take one each, and the third
        // finds nothing left to hit.
        Level.Targets[1].SetPos(Level.Targets[0].Origin);
        foreach (var hits in (int[])[1, 2, 2])
        {
            Shoot(Level.Targets[0].Place);
            game.Advance(0.3f);
            Assert.Equal(hits, Level.hitCount);
        }
    }

    [Fact]
    public void AMagazineIsShortOnceTheNextTargetsLeaveNoRoundForAMiss()
    {
        Enter("Hyperspace03");
        while (Level.Magazine.clipsize > 4) Level.Magazine.Fire();
        Assert.False(Level.IsShortOfRounds);
        Level.Magazine.Fire();
        Assert.True(Level.IsShortOfRounds);
        Level.OnLoading();
        Assert.False(Level.IsShortOfRounds);
    }

    [Fact]
    public void EachDigitHasItsWindow()
    {
        Enter("Hyperspace01");
        Assert.Equal(("00087", "087"), (new Font(5) { Text = 87 }.Shown, new Font(3) { Text = 87 }.Shown));
    }

    [Fact]
    public void TargetsThatMoveAllocateNothing()
    {
        Enter("Hyperspace03");
        // Lets the level get under way, so that the work of starting up is not measured.
        game.Advance(6.5f);
        var busy = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            // Counts for this thread alone, which is the one that runs Advance.
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Advance(1 / 60f);
            if (GC.GetAllocatedBytesForCurrentThread() > before) busy++;
        }

        // Each second is written anew.
        Assert.InRange(busy, 0, 4);
    }

    private int OrderOf<T>() where T : Component => game.Find<T>().Need<Canvas>().SortOrder;

    private void Enter(string scene)
    {
        game.Advance(1);
        // The mode is static and may still be Archery from another test.
        GlobalData.MyDeviceMode = DeviceMode.Gun;
        game.Load(scene, GameTypes.SpaceGame);
        game.Advance(1 / 60f);
    }

    /// <param name="place">from the middle of the canvas</param>
    private void Shoot(Vector2 place)
    {
        // Canvas places have their origin in the middle, so the rect converts them to the world's
        // pixels.
        var rect = Level.shootingEvent.Rect;
        ShootAtPixel(Fletchwise.Engine.Maths.Vectors.XY(rect.ToWorld(new Vector3(place, 0))));
    }

    private void ShootAt(string button) => ShootAtPixel(game.PlaceOf(button));

    private void ShootAtPixel(Vector2 pixel)
    {
        var screen = game.Stage.Screen;
        // The controller takes shares of the screen with y the other way round: on 1280 x 720,
        // pixel (320, 180) becomes (0.25, 0.75).
        game.Controller.PointAt(pixel.X / screen.Width, 1 - pixel.Y / screen.Height);
        // The aim needs a moment to arrive before the shot, or it would go to the old place.
        game.Advance(1 / 30f);
        game.Controller.Shoot();
    }
}
