/*
 * Plays the rabbit hunt through its levels, from the first shot to the result and on to the next
 * level. Some tests shoot real arrows and wait for them, which covers flight, camera and result.
 * Others call OnHitLogic directly, where just the part that was hit matters. Time passes only
 * through the Hunter helper, so checks between two of its calls see the state of a single moment.
 * Each case has a fresh hunt of its own.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class RabbitHuntTests : IDisposable
{
    private readonly Hunter hunter = new(GameTypes.RabbitHunt);

    public void Dispose() => hunter.Dispose();

    [Fact]
    public void WhoGetsBothRabbitsMayGoOnToTheNextLevel()
    {
        hunter.Choose(1);
        while (hunter.Animals is [var rabbit, ..]) hunter.WaitFor(hunter.ShootAt(rabbit, "Head"));
        // Nobody has to wait for the result.
        Assert.Equal((false, 1), (hunter.Manager.gameOver, LoginMgr.myUserInfo.GetChallengeLevelPass(GameTypes.RabbitHunt)));

        hunter.Wait(() => hunter.Manager.gameOver).Game.Advance(1);

        Assert.Equal([ChallengeGameMode.Win], hunter.Hunt.Settle());
        // Two of the four arrows were needed, one for each head.
        Assert.EndsWith("2/4", hunter.TextOf("Spare"));
        hunter.Click("Btn2").Wait(() => !hunter.Manager.gameOver);
        Assert.Equal((2, 8), (hunter.Hunt.currentlevel, hunter.Hunt.arrowCount));
    }

    [Fact]
    public void WhoWinsWithTheLastArrowIsShownNoZero()
    {
        hunter.Choose(1);
        // Two misses and two hits use up the four arrows of level 1.
        for (var arrow = 0; arrow < 2; arrow++) hunter.WaitFor(hunter.Miss());
        while (hunter.Animals is [var rabbit, ..]) hunter.WaitFor(hunter.ShootAt(rabbit, "Head"));

        hunter.Wait(() => hunter.Manager.gameOver).Game.Advance(1);

        Assert.Equal(("With the last arrow!", null), (hunter.TextOf("Rest"), hunter.Stage.Find("Spare")));
    }

    [Fact]
    public void TheLastArrowStillFliesToItsEnd()
    {
        hunter.Choose(1);
        for (var arrow = 0; arrow < 3; arrow++) hunter.Miss();
        hunter.Miss();
        // No arrow is left, but the last one is still in the air and could hit, so the loss has to
        // wait for it.
        Assert.Equal((0, false), (hunter.Hunt.arrowCount, hunter.Manager.gameOver));
        hunter.Wait(() => hunter.Manager.gameOver);
        Assert.Equal([ChallengeGameMode.Loss], hunter.Hunt.Settle());
        hunter.Game.Advance(1);
        // After a loss the line tells of the rabbits, both of which are left, and not of the
        // arrows.
        Assert.EndsWith("2/2", hunter.TextOf("Spare"));
        hunter.Click("Btn1").Wait(() => !hunter.Manager.gameOver);
        Assert.Equal((1, 4), (hunter.Hunt.currentlevel, hunter.Hunt.arrowCount));
    }

    [Fact]
    public void EachRabbitComesFartherAwayThanTheLast()
    {
        hunter.Choose(5);
        var meters = new List<float>();
        while (hunter.Animals is [var oldest, ..])
        {
            // The filter runs as the loop goes, so the count it compares with grows with each
            // rabbit measured: uid 1 passes at 0, uid 2 at 1. Those measured in an earlier round
            // are skipped.
            foreach (var rabbit in hunter.Animals.Where(rabbit => rabbit.uid > meters.Count))
                meters.Add(Bearings.LevelDistance(rabbit.Transform.Position, rabbit.animalsBaseT.Position));
            for (var hits = 0; hits < 3; hits++) oldest.OnHitLogic(null, "Leg");
        }

        Assert.Equal((24, 240), (hunter.Hunt.arrowCountMax, MathF.Round(hunter.Hunt.time)));
        // The first comes at 8 meters, and each later one 2.5 meters farther away.
        Assert.Equal([8, 10.5f, 13, 15.5f, 18, 20.5f], meters.Select(static each => MathF.Round(each, 1)));
    }

    [Theory]
    [InlineData("Tail", 0, false)]
    [InlineData("Nose", 0, false)]
    [InlineData("Ear", 1, true)]
    [InlineData("Head", 3, true)]
    public void WhereItIsHitDecides(string part, int damage, bool dies)
    {
        hunter.Choose(1);
        var rabbit = hunter.Animals[0];
        var (hurt, deaths) = (new List<int>(), 0);
        GameEventCenter.ins.onTargetAnimalHurt += (_, value) => hurt.Add(value);
        rabbit.onDie += _ => deaths++;

        rabbit.OnHitLogic(null, part);
        Assert.Equal((dies, dies ? 1 : 0), (rabbit.IsDead, deaths));
        rabbit.OnHitLogic(null, part);
        // The hurt event is raised for hits without damage and for hits on a dead rabbit too,
        // whereas onDie comes once.
        Assert.Equal([damage, damage], hurt);
        Assert.Equal(dies ? 1 : 0, deaths);
    }

    [Fact]
    public void TheTougherTheDarker()
    {
        var brightness = new List<double>();
        for (var level = 1; level <= 3; level++)
        {
            if (level > 1) hunter.Open(GameTypes.RabbitHunt);
            hunter.Choose(level);
            var fur = hunter.Animals[0].GameObject.GetBelow<CreatureRenderer>()?.Mesh?.Vertices ?? [];
            brightness.Add(fur.Average(static vertex => vertex.Color.Rgb.Length()));
        }

        Assert.Equal(brightness.OrderDescending(), brightness);
        // Equal values would pass as sorted, so this asks for a real difference between the first
        // and third level.
        Assert.True(brightness[0] > 1.3 * brightness[2]);
    }

    [Fact]
    public void AFrightLastsFiveSecondsFromTheLastHit()
    {
        // Level 3, because its rabbits outlive the two hits that follow.
        hunter.Choose(3);
        var rabbit = (Rabbit)hunter.Animals[0];
        var before = rabbit.GetPointerHunterToMe().Length();
        rabbit.OnHitLogic(null, "Leg");
        hunter.Game.Advance(3);
        Assert.InRange(rabbit.GetPointerHunterToMe().Length(), before + 4, before + 6);

        rabbit.OnHitLogic(null, "Ear");
        // The second hit comes 3 seconds into the fright and starts the five seconds again: at 4.9
        // after it the rabbit still flees, at 5.1 no longer.
        hunter.Game.Advance(4.9f);
        Assert.False(rabbit.autoStrategy);
        hunter.Game.Advance(0.2f);
        Assert.True(rabbit.autoStrategy);

        var rest = rabbit.Transform.Position;
        // Once calm, it rests for at least 6 seconds and has moved on by 11.
        hunter.Game.Advance(6);
        Assert.True(rabbit.Transform.Position.IsSame(rest));
        hunter.Game.Advance(5);
        Assert.False(rabbit.Transform.Position.IsSame(rest));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(25)]
    public void TheEyeFollowsAnArrowThatHitsAsEver(float meters)
    {
        hunter.Choose(1);
        var rabbit = hunter.Animals[0];
        rabbit.Transform.Position = rabbit.animalsBaseT.Position + new Vector3(0, 0, meters);
        var arrow = hunter.ShootAt(rabbit);
        var (clock, start) = (hunter.Stage.Clock, hunter.Stage.Clock.RealSeconds);
        hunter.WaitFor(arrow);
        // Measured in real seconds, which don't follow the clock's scale: 8 and 25 meters both
        // take about half a second to watch. Afterwards the scale must be back at 1.
        Assert.InRange(clock.RealSeconds - start, 0.4, 0.6);
        Assert.Equal((HitType.Animal, 1), (arrow.hitType, clock.Scale));
    }

    [Fact]
    public void AnArrowInTheGrassFrightensWhoIsNear()
    {
        hunter.Choose(1);
        var (near, far) = (hunter.Animals[0], hunter.Animals[1]);
        far.Transform.Position = near.Transform.Position + new Vector3(0, 0, 6);
        // The arrow lands 1.2 meters from the near rabbit and about 6.1 from the far one, so just
        // the near one flees, and unhurt.
        var arrow = hunter.ShootAt(near.Transform.Position + new Vector3(1.2f, 0, 0));
        hunter.WaitFor(arrow);
        Assert.Equal((false, true, 1), (((Rabbit)near).autoStrategy, ((Rabbit)far).autoStrategy, near.hp));
    }

    [Fact]
    public void AnArrowStaysInTheRabbitAndGoesWithItsBody()
    {
        hunter.Choose(3);
        var rabbit = hunter.Animals[0];
        // Nobody runs into the next arrows.
        hunter.Animals[1].GameObject.IsSwitchedOn = false;
        var arrow = hunter.ShootAt(rabbit);
        hunter.WaitFor(arrow);
        var place = arrow.Transform.Position;
        // The rabbit has to survive this arrow, or it wouldn't run and carry it along.
        Assert.Equal((HitType.Animal, 1), (arrow.hitType, rabbit.hp));
        hunter.Game.Advance(0.5f);
        Assert.True(Vector3.Distance(place, arrow.Transform.Position) > 0.3f);

        // Its body lies there until the next shot.
        while (!rabbit.IsDead) hunter.WaitFor(hunter.ShootAt(rabbit));

        Assert.False(rabbit.IsDestroyed);
        hunter.Wait(() => hunter.Bow.IsCanShoot());
        Assert.True(rabbit.IsDestroyed);
    }
}
