/*
 * Checks the rules of the simulator's drills with round numbers: scoring, magazines, reload times,
 * pauses, the rest between shots and the events of aiming. A DrillStage starts each drill from an
 * info built here or taken from TrainInfos; the tests then shoot, reload or let time pass, and
 * read the handle's score, metrics and events. DrillStage.Shoot goes straight to the handle, so
 * shots that should pass the trigger's rules go through Main.MainShoot instead.
 */
using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class DrillRulesTests
{
    /// <summary>
    /// One step of the game, for tests that count events frame by frame.
    /// </summary>
    private const float Frame = 1 / 60f;

    [Fact]
    public void QuickHitsInARowEarnMoreAndMore()
    {
        using var drill = new DrillStage(SixTargets(baseScore: 100, comboMul: 0.1f, bestHitMul: 0.25f));
        var scores = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            drill.Shoot(drill.Spheres[0]);
            scores.Add(drill.Handle.Score);
        }

        // Each hit earns 100, plus 25 for being quick, plus 10 for each hit in the row before it:
        // 125, then 135, then 145.
        Assert.Equal([125, 260, 405], scores);

        drill.Shoot();
        // A miss costs half the base score, 405 - 50 = 355, and three hits in four shots make
        // 0.75.
        Assert.Equal((355, 0.75), (drill.Handle.Score, drill.Metric(MetricsType.Precision)));
        // After the miss the row starts anew, and after 0.9 seconds the hit is no longer quick, so
        // it earns the bare 100.
        drill.Advance(0.9f);
        drill.Shoot(drill.Spheres[0]);
        Assert.Equal(455, drill.Handle.Score);
        // Twelve misses would take 600 from 455; the score stops at 0 and doesn't go below.
        for (var i = 0; i < 12; i++) drill.Shoot();
        Assert.Equal(0, drill.Handle.Score);
    }

    [Fact]
    public void AnEmptyMagazineShootsNothing()
    {
        using var drill = new DrillStage(SixTargets(), firearm: new("Pistol", default, 15) { needChambered = true });
        for (var i = 0; i < 15; i++) drill.Shoot();
        // Fifteen shots tell of the chamber only twice, not once per shot. Reading Heard also
        // empties it, so the next check sees only what follows.
        Assert.Equal([EventKey.OnChamberStateUpdated, EventKey.OnChamberStateUpdated], drill.Heard);

        var score = drill.Handle.Score;
        drill.Shoot(drill.Spheres[0]);
        Assert.Equal([EventKey.OnShootWitchEmptyBullets], drill.Heard);
        // The sphere was in the way of the shot, but without a bullet it counts neither as a hit
        // nor for the score; precision stays at 0 after fifteen misses.
        Assert.Equal((score, 0), (drill.Handle.Score, drill.Metric(MetricsType.Precision)));

        drill.Handle.ReloadMagazine();
        drill.Shoot();
        // A full magazine alone doesn't load the chamber, so this shot is refused and all 15
        // bullets stay. The reload reads 0 because no removal was seen before it.
        Assert.Equal([EventKey.OnMagazineStateChanged + " 0", EventKey.OnShootWitchChamberEmpty], drill.Heard);
        Assert.Equal(15, drill.Handle.MagazineBulletNums);

        drill.Handle.IsChambered = true;
        drill.Shoot();
        Assert.Equal(14, drill.Handle.MagazineBulletNums);
    }

    [Fact]
    public void APauseDoesNotCountAsTime()
    {
        using var drill = new DrillStage(SixTargets());
        drill.Advance(20);
        drill.Handle.PauseTrain();
        drill.Advance(10);
        drill.Handle.ContinueTrain();
        // 20 + 39.9 seconds are 59.9 of the drill's 60, provided that the 10 of the pause are left
        // out. The next 0.2 end it and clear the targets.
        drill.Advance(39.9f);
        Assert.True(drill.Handle.IsRunning);
        drill.Advance(0.2f);
        Assert.True(drill.Handle is { IsRunning: false, IsComplete: true });
        Assert.Empty(drill.Spheres);
    }

    /// <summary>Its switch bounces, and tells twice; a magazine that was only half in comes out again.</summary>
    [Fact]
    public void AChangeOfTheMagazineIsTimedOnceItWasSeenTakenOut()
    {
        using var drill = new DrillStage(TrainInfos.Make().Single(info => info.trainTaskType == TrainTaskType.ReloadShot));
        drill.Handle.ReloadMagazine();
        drill.Advance(17.5f);
        drill.Shoot();
        drill.Handle.SeparationMagazine();
        drill.Handle.ReloadMagazine();
        // The magazine was out for no time at all, so this is taken for a bounce and the spent
        // bullet isn't replaced.
        Assert.Equal(4, drill.Handle.MagazineBulletNums);
        drill.Handle.SeparationMagazine();
        drill.Advance(2.5f);
        drill.Handle.ReloadMagazine();
        // Out for 2.5 seconds, it counts as a real change: the magazine is full again with 5.
        Assert.Equal(5, drill.Handle.MagazineBulletNums);
        drill.Handle.ReloadMagazine();
        drill.Handle.SeparationMagazine();
        drill.Advance(0.4f);
        drill.Handle.ReloadMagazine();
        var (put, taken) = (EventKey.OnMagazineStateChanged + " ", EventKey.OnMagazineStateChanged);
        // Only the change of 2.5 seconds carries a time. The others read 0: two were put in
        // without a removal before them, one came back at once and one after 0.4 seconds.
        Assert.Equal([put + 0, taken, put + 0, taken, put + 2.5f, put + 0, taken, put + 0], drill.Heard);
        drill.Handle.CompleteTrain();
        // The zeros must not enter the metric, or they would pull it below 2.5.
        Assert.Equal(2.5, drill.Metric(MetricsType.ReloadTime));
    }

    /// <summary>
    /// Each pair of rows brackets the rest a device needs: more than 0.15 and at most 0.2 seconds
    /// for the K7, between 0.25 and 0.5 for the TAVROPro. The rifle shoots twice without any.
    /// </summary>
    [Theory]
    [InlineData(BluetoothDeviceType.PistolK7, DeviceMode.Gun, 0.15f, 1)]
    [InlineData(BluetoothDeviceType.PistolK7, DeviceMode.Gun, 0.2f, 2)]
    [InlineData(BluetoothDeviceType.TAVROPro, DeviceMode.Archery, 0.25f, 1)]
    [InlineData(BluetoothDeviceType.TAVROPro, DeviceMode.Archery, 0.5f, 2)]
    [InlineData(BluetoothDeviceType.RifleK52, DeviceMode.Gun, 0, 2)]
    public void APistolTakesAMomentBetweenShots(BluetoothDeviceType device, DeviceMode mode, float seconds, int shots)
    {
        using var drill = new DrillStage(SixTargets());
        GlobalData.MyDeviceMode = mode;
        DrillStage.TakeInHand(device);
        Main.GetInstance().MainShoot(0);
        drill.Advance(seconds);
        Main.GetInstance().MainShoot(0);
        // The run began before the device was taken in hand, so it counts from 15 bullets for the
        // rifle too.
        Assert.Equal(15 - shots, drill.Handle.MagazineBulletNums);
    }

    [Fact]
    public void EachRunBeginsWithTheGunThatIsInHandThen()
    {
        using var drill = new DrillStage(SixTargets());
        DrillStage.TakeInHand(BluetoothDeviceType.RifleK52);
        Assert.Equal(15, drill.Handle.MagazineBulletNums);
        // Only a new start takes over the gun in hand; until then the running drill keeps its 15
        // bullets.
        TrainTaskLoader.GetInstance().ReStartTrain();
        TrainTaskLoader.GetInstance().StartTrainTask();
        Assert.Equal(30, drill.Handle.MagazineBulletNums);
        Assert.Equal(FirearmDeviceType.K52, TrainTaskLoader.GetInstance().CurFirearmData.firearmDeviceType);
    }

    [Fact]
    public void TheScopeDrillPunishesWhoeverWaits()
    {
        using var drill = new DrillStage(new PistolSniperTrainInfo
        {
            trainType = default, trainTaskType = null, detail = new("", "", "", ""), duration = 60,
            environmentScene = SimulatorPlaces.GridHall,
            trainHandleClassName = nameof(PistolSniperTrainHandle),
            metrics = [new(MetricsType.Score), new(MetricsType.TimeToKill)],
            Difficulties = [new() { distance = 20 }],
            Points = new() { baseScore = 100, outTimePunitiveMul = 0.5f },
        });
        drill.Shoot(drill.Spheres[0]);
        drill.Shoot(drill.Spheres[0]);
        var ball = drill.Spheres[0];
        drill.Advance(4.9f);
        // Just short of 5 seconds nothing has changed yet, neither the score of two hits nor the
        // ball.
        Assert.Equal((200, ball), (drill.Handle.Score, drill.Spheres[0]));
        drill.Advance(0.2f);
        // Waiting too long costs half the base score, 200 - 50 = 150, with a little room on both
        // sides. The ball is replaced as well.
        Assert.InRange(drill.Handle.Score, 148, 153);
        Assert.NotEqual(ball, drill.Spheres[0]);
    }

    [Fact]
    public void AnAimThatJumpsLeavesOneTargetBeforeItComesToTheNext()
    {
        using var drill = new DrillStage(SixTargets());
        var (told, (a, b)) = (new List<string>(), (drill.Spheres[0], drill.Spheres[1]));
        foreach (var type in Enum.GetValues<ShotTargetInteractiveType>())
            if (type != ShotTargetInteractiveType.OnClick)
                drill.Handle.SetShotTargetInteractiveEvent(
                    type, target => told.Add($"{type} {(target == a ? "A" : target == b ? "B" : "-")}"));

        drill.AimAt(a.Transform.Position);
        // The first frame enters a target and the second hovers over it. When the aim jumps to B,
        // one frame tells both the exit from A and the entry into B, in this order.
        drill.Advance(2 * Frame);
        drill.AimAt(b.Transform.Position);
        drill.Advance(2 * Frame);
        drill.Handle.PauseTrain();
        // A second of pause adds nothing to the list; the single frame after it gives the second
        // hovering over B.
        drill.Advance(1);
        drill.Handle.ContinueTrain();
        drill.Advance(Frame);
        drill.AimAt(new(0, -1.9f, 10));
        drill.Advance(Frame);
        Assert.Equal(["OnEnter A", "OnHovering A", "OnExit A", "OnEnter B", "OnHovering B", "OnHovering B", "OnExit B",
            "OnNotEntering -"], told);
    }

    [Fact]
    public void TheOneChangedColourHasToBeFound()
    {
        using var drill = new DrillStage(new MemoryShotTrainInfo
        {
            trainType = default, trainTaskType = null, detail = new("", "", "", ""), duration = 60,
            environmentScene = SimulatorPlaces.GridHall,
            trainHandleClassName = nameof(MemoryShotTrainHandle),
            metrics = [new(MetricsType.Score)], Difficulties = [new() { observeTime = 3 }],
            Points = new() { doubleWheelBaseScore = 100, doubleWheelFalsePunitiveMul = 0.5f },
        });
        for (var round = 0; round < 4; round++)
        {
            // This shot begins the round. The colours and places are noted right after it, because
            // the balls vanish when the 3 seconds of looking are over.
            drill.Shoot(drill.Spheres[0]);
            var shown = drill.Spheres.ConvertAll(static ball => (ball.Transform.Position, ball.defaultColor));
            drill.Advance(3.1f);
            Assert.Empty(drill.Spheres);
            drill.Advance(0.5f);
            var changed = drill.Spheres.FindAll(ball => !shown.Contains((ball.Transform.Position, ball.defaultColor)));
            // Rounds alternate between 4 and 5 balls, and as many come back as were shown.
            Assert.Equal((4 + round % 2, shown.Count), (shown.Count, drill.Spheres.Count));
            // The new colour must be one that no ball had before; two balls that swapped colours
            // would not do.
            Assert.DoesNotContain(Assert.Single(changed).defaultColor, shown.ConvertAll(static ball => ball.defaultColor));
            drill.Shoot();
            drill.Shoot(round == 3 ? drill.Spheres.Find(ball => ball != changed[0]) : changed[0]);
        }

        // Three right answers earn 300 and the wrong ball in the last round costs 50. The shots
        // beside everything change nothing.
        Assert.Equal(250, drill.Handle.Score);
    }

    /// <summary>
    /// Without arguments there are no bonuses. A miss costs half the base score in any case, and
    /// bullets are used up although magazines never run out.
    /// </summary>
    private static SixTargetsShotTrainInfo SixTargets(int baseScore = 100, float comboMul = 0, float bestHitMul = 0) => new()
    {
        trainType = default, trainTaskType = null, detail = new("", "", "", ""), duration = 60,
        environmentScene = SimulatorPlaces.GridHall,
        trainHandleClassName = nameof(SixTargetsShotTrainHandle),
        m_TrainFirearmConfig = new() { isNeedConsumeBullet = true, unlimitedMagazine = true },
        metrics = [new(MetricsType.Score), new(MetricsType.Precision)],
        Difficulties = [new() { distance = 10 }],
        Points = new() { baseScore = baseScore, comboMul = comboMul, bestHitMul = bestHitMul, missPunitiveMul = 0.5f },
    };
}
