/*
 * Plays the wolf hunt: how wolves arrive, zigzag closer and bite, and how the hunt ends. Bites
 * come about in two ways, by waiting for a wolf's own leap or by setting it near the hunter and
 * calling OnAttacked, which needs no waiting. The last tests check the path planner and the stored
 * grid of spots against the hunt's base, without any fight. Each case starts a hunt of its own.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Grid;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Hunt.Screens;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class WolfHuntTests : IDisposable
{
    private readonly Hunter hunter = new(GameTypes.WolfHunt);

    private WolfHuntGameMode Hunt => (WolfHuntGameMode)hunter.Hunt;

    public void Dispose() => hunter.Dispose();

    [Fact]
    public void AWolfCreepsNearLeapsAndBites()
    {
        hunter.Choose(1);
        Assert.Equal("HP 20/20", hunter.TextOf("hpText"));
        var wolf = (Wolf)hunter.Animals[0];
        Assert.Equal(25, Bearings.LevelDistance(wolf.Transform.Position, wolf.animalsBaseT.Position), 0.1f);

        // Wherever he aims, the hunter sees what bites him, and aims there still.
        var eye = hunter.Bow.Archer.Eye;
        eye.Transform.LookAt(hunter.Hunt.animalsBaseT.Position + new Vector3(20, 1, 20));
        var (aim, seen) = (eye.Transform.Rotation, Vector3.Zero);
        // Noted after each late update, when the eye has its final direction for the frame, so the
        // value belongs to what is drawn.
        eye.onAfterLateUpdate += () => seen = eye.GetRenderCamera().ToViewport(wolf.Head.Position);
        hunter.Wait(() => wolf.state.attackA, 240).Wait(() => Hunt.hp < 20);
        Assert.InRange(Vector2.Distance(seen.XY(), new(0.5f)), 0, 0.4f);
        // A rotation and its negated quaternion turn alike, hence the absolute value: 1 means that
        // the aim is unchanged.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(aim, eye.Transform.Rotation)), 1e-5f);
        hunter.Game.Advance(0.1f);
        Assert.Equal("HP 18/20", hunter.TextOf("hpText"));
        Assert.Equal(1, Bearings.LevelDistance(wolf.Transform.Position, TargetAnimal.hunterPosition), 0.3f);

        // He looks up while he is told something, as whose turn is next.
        hunter.Stage.Clock.Hold(eye);
        hunter.Game.Advance(0.3f);
        Assert.InRange(Vector2.Distance(seen.XY(), new(0.5f)), 0.5f, float.PositiveInfinity);
        hunter.Stage.Clock.Release(eye);

        // One that dies in its next leap doesn't.
        hunter.Wait(() => wolf.state.attackA, 240);
        wolf.OnHitLogic(null, "Head");
        hunter.Game.Advance(1.5f);
        // The first bite took 2 of 20; the leap that was cut short takes nothing.
        Assert.Equal(18, Hunt.hp);
    }

    [Fact]
    public void TheNextWolfComesAfterHalfAMinuteOrWhenNoneIsLeft()
    {
        hunter.Choose(2);
        Assert.Single(hunter.Animals);
        hunter.Game.Advance(29.5f);
        Assert.Single(hunter.Animals);
        // Together 30.1 seconds, just past the half minute.
        hunter.Game.Advance(0.6f);
        Assert.Equal(2, hunter.Animals.Length);

        foreach (var wolf in hunter.Animals) wolf.OnHitLogic(null, "Head");
        // With nobody left the next wolf comes at once, without waiting. Two of the four are still
        // to be killed.
        Assert.Equal((1, 2), (hunter.Animals.Length, Hunt.animalCount));
    }

    [Fact]
    public void ABiteReachesThreeMetersOverTheGround()
    {
        hunter.Choose(1);
        var wolf = (Wolf)hunter.Animals[0];
        // The wolf is set 8 meters up, which must not matter: 3.2 meters over the ground is too
        // far, 2.9 is near enough. The last bite takes 5 from 3 and stops at 0.
        Bite(3.2f, 2, 20);
        Bite(2.9f, 2, 18);
        Bite(0, 15, 3);
        Bite(0, 5, 0);
        Assert.False(hunter.Manager.gameOver);
        hunter.Game.Advance(1.1f);
        Assert.True(hunter.Manager.gameOver);
        Assert.Equal([ChallengeGameMode.Loss], Hunt.Settle());

        void Bite(float meters, int hurtValue, int left)
        {
            wolf.Transform.Position = TargetAnimal.hunterPosition + new Vector3(0, 8, meters);
            Hunt.OnAttacked(wolf, hurtValue);
            Assert.Equal(left, Hunt.hp);
        }
    }

    [Fact]
    public void WhoDiesWithTheLastWolfSeesOneResult()
    {
        hunter.Choose(1);
        var first = (Wolf)hunter.Animals[0];
        first.Transform.Position = TargetAnimal.hunterPosition;
        Hunt.OnAttacked(first, 20);
        while (hunter.Animals is [var wolf, ..]) wolf.OnHitLogic(null, "Head");
        // The hunter's death and the last wolf's fall into the same moment, before any result is
        // shown. No further shot may start, and the win outweighs the loss.
        Assert.False(Hunt.DoNextShoot());

        hunter.Game.Advance(1.1f);
        Assert.Single(hunter.Stage.FindAll<HunterGameSettleView>());
        Assert.Equal([ChallengeGameMode.Win], Hunt.Settle());
    }

    [Theory]
    [InlineData(13, 0)]
    [InlineData(25, 3)]
    public void TheZigzagChangesSidesAndEndsThirteenMetersAway(float meters, int leastPoints)
    {
        var hunt = hunter.Hunt.animalsBaseT;
        var points = new Queue<Vector3>();
        WolfPath.Plan(hunt, hunt.Ahead(meters, 3), new Dice(4), points);
        // Where no points are expected there must be none at all; otherwise the number is a lower
        // limit.
        Assert.True(points.Count >= leastPoints && (leastPoints > 0 || points.Count == 0));

        var side = 1;
        foreach (var point in points)
        {
            // The wolf starts 3 degrees to the positive side, so the first point lies on the
            // other.
            side = -side;
            var next = Bearings.LevelDistance(point, hunt.Position);
            // Each point is at least 1.2 meters nearer than the one before, but none is nearer
            // than 13, save for rounding.
            Assert.InRange(next, 12.99f, meters - 1.2f);
            var way = point - hunt.Position;
            Assert.InRange(side * Math.Sign(way.X) * way.AngleTo(hunt.Forward), 9.9f, 14.1f);
            meters = next;
        }
    }

    /// <summary>Where the wood has changed, the scene "WolfSpots" writes them anew.</summary>
    [Fact]
    public void TheStoredSpotsAreThoseThatTheHunterSees()
    {
        hunter.Choose(1);
        var laidOut = WolfSpots.LayOut(hunter.Hunt.animalsBaseT, WolfSpots.IsHiddenFrom(hunter.Hunt.animalsBaseT));
        // The row and spot counts catch a changed wood or rule even if the stored grid was renewed
        // along with it.
        Assert.Equal((33, 460), (laidOut.posMatrix.Count, laidOut.posMatrix.Sum(static row => row.Count)));
        Assert.Equal(laidOut.ToString(), WolfActGrid.ins?.areaMatrix.ToString());
    }
}
