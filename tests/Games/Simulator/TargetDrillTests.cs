/*
 * Runs one drill after another on a DrillStage, each with a hand-made description whose points and
 * times are round enough to check by hand. A test advances the time, aims or shoots at targets,
 * and compares score, metrics and remaining targets with the expected values. Drills with figures
 * share the description built by Tide, and those that read the player's own file share Custom,
 * with the file written before the stage starts the drill.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Targets;
using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Games.Tests.Simulator;

/// <summary>The drills that differ from others by what appears, and by what a shot at it means.</summary>
public sealed class TargetDrillTests
{
    private static readonly TrainTaskDetail noWords = new("", "", "", "");

    [Fact]
    public void AnAnswerToACueIsWorthMoreTheSoonerItComes()
    {
        using var drill = new DrillStage(new ObserveShotTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            trainHandleClassName = nameof(ObserveShotTrainHandle), finishType = TrainTaskFinishType.Number, maxNumber = 3,
            metrics = [new(MetricsType.Score), new(MetricsType.ReactionTime), new(MetricsType.FalseAlarms)],
            Difficulties = [new() { distance = 10 }], Points = new() { bestBaseScore = 100, commonBaseScore = 40 },
        });
        // An answer after 0.5 s earns 70, halfway between 100 and 40, and one after 1.5 s earns
        // the lowest 40, which makes 110. The two shots without a cue are false alarms: the first
        // takes 100 away, and the second leaves 0, as the score doesn't fall below it.
        var scores = new List<int>();
        AwaitCue();
        Shoot(after: 0.5f);
        AwaitCue();
        Shoot(after: 1.5f);
        Shoot(after: 0.1f);
        Shoot(after: 0.1f);
        Assert.Equal([70, 110, 10, 0], scores);

        AwaitCue();
        // The third cue is left unanswered and counts as 3 s, so the mean is (0.5 + 1.5 + 3) / 3 =
        // 1.67. It was the last of three, which completes the drill.
        drill.Advance(3.1f);
        Assert.True(drill.Handle.IsComplete);
        Assert.Equal((1.67, 2), (drill.Metric(MetricsType.ReactionTime), drill.Metric(MetricsType.FalseAlarms)));

        void AwaitCue()
        {
            // Cues come after a varying wait, so frames are stepped until one is there. After
            // about five seconds the loop gives up and the assertion fails.
            for (var frame = 0; frame < 310 && drill.Spheres.Count == 0; frame++) drill.Advance(1 / 60f);
            Assert.Single(drill.Spheres);
        }

        void Shoot(float after)
        {
            drill.Advance(after);
            drill.Shoot();
            scores.Add(drill.Handle.Score);
        }
    }

    [Fact]
    public void TheShotToListenForLeavesThePlayersVolumeAlone()
    {
        using var drill = new DrillStage(new ListenSoundTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            trainHandleClassName = nameof(ListenSoundTrainHandle), finishType = TrainTaskFinishType.Number, maxNumber = 3,
            metrics = [new(MetricsType.Score)],
            Difficulties = [new() { volume = 0.2f }], Points = new() { bestBaseScore = 100, commonBaseScore = 40 },
        });
        // Differs from the drill's own volume of 0.2, so that a mix-up of the two would be seen.
        SoundManager.GetInstance().SetSoundEffectsVolume(0.7f);
        for (var frame = 0; frame < 310 && !Stage.Current.FindAll<SoundSource>().Exists(IsGunshot); frame++)
            drill.Advance(1 / 60f);
        // The shot follows within a frame of the sound and therefore earns the full 100.
        drill.Shoot();
        Assert.Equal(100, drill.Handle.Score);
        Assert.Equal(0.7f, Stage.Current.Store.Number("SoundEffectVolume"));
    }

    [Fact]
    public void TheSpiderSendsTheAimFromSideToSideAndLetsItRestEveryThirdTime()
    {
        using var drill = new DrillStage(new SpiderShotTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            duration = 60, trainHandleClassName = nameof(SpiderShotTrainHandle), metrics = [new(MetricsType.Score)],
            Difficulties = [new() { duration = 1, distance = 7 }],
            Points = new() { firstBaseScore = 10, secondBaseScore = 100 },
        });
        // Collects the side of each ball, with a star if it was still there after its time was up.
        var told = "";
        for (var i = 0; i < 6; i++)
        {
            var ball = Assert.Single(drill.Spheres);
            told += Math.Sign(ball.Transform.Position.X) switch { < 0 => "left", > 0 => "right", _ => "centre" };
            // A ball lasts one second. The 1.2 s of pause would use that up if its time ran on, so
            // it must still exist afterwards.
            drill.Handle.PauseTrain();
            drill.Advance(1.2f);
            drill.Handle.ContinueTrain();
            Assert.True(ball.Exists());
            drill.Advance(1.2f);
            // The second and fifth balls outlast their second and wait to be shot; without the
            // shot below no next ball would come.
            var isLeft = ball.Exists();
            told += isLeft ? "* " : " ";
            if (isLeft) drill.Shoot(ball);
        }

        // Sides alternate with the centre, and the star falls on every third ball, counted from
        // the second.
        Assert.Equal("centre left* centre right centre* left ", told);
        Assert.NotNull(Stage.Current.Find("SpiderObj(Clone)"));
        drill.Handle.ExitTrain();
        drill.Advance(0.1f);
        Assert.Null(Stage.Current.Find("SpiderObj(Clone)"));
    }

    [Fact]
    public void OnlyTwoPartsOfTheBodyAndThenTheHeadBringTheFigureDown()
    {
        using var drill = new DrillStage(new MozambiqueTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            duration = 30, trainHandleClassName = nameof(MozambiqueTrainHandle),
            metrics = [new(MetricsType.Score), new(MetricsType.VisualMemory), new(MetricsType.KillTotal)],
            Difficulties = [new() { distance = 7 }],
            Points = new() { firstBaseScore = 40, secondBaseScore = 60, thirdBaseScore = 100, falsePunitiveMul = 0.5f },
        });
        var figure = Stage.Current.FindAll<MozambiqueHumanoidShotTarget>()[0];
        var (head, chest, hips) = (figure.m_HumanoidParts[0], figure.m_HumanoidParts[1], figure.m_HumanoidParts[2]);
        var steps = new List<(float Health, int Score)>();
        // The order tries both mistakes: the head too early, then the same part twice. Hips and
        // head after that complete the figure.
        foreach (var part in (HumanoidPartShotTarget[])[head, chest, chest, hips, head])
        {
            drill.Shoot(part);
            steps.Add((figure.Health, drill.Handle.Score));
        }

        // A wrong hit costs half of what was due, give or take two.
        Assert.Equal((3, 0), steps[0]);
        Assert.Equal((2, 40), steps[1]);
        Assert.Equal(2, steps[2].Health);
        Assert.InRange(steps[2].Score, 19, 22);
        // The hips earn 60 and the head 100 more, so both are counted from whatever the mistake
        // has left.
        Assert.Equal([(1, steps[2].Score + 60), (0, steps[2].Score + 160)], steps[3..]);

        // The next figure comes about three seconds after the last one fell: none at 2.9 s, one at
        // 3.1 s.
        drill.Advance(2.9f);
        Assert.Empty(Stage.Current.FindAll<MozambiqueHumanoidShotTarget>());
        drill.Advance(0.2f);
        Assert.Single(Stage.Current.FindAll<MozambiqueHumanoidShotTarget>());
        // Goes past the drill's 30 seconds, so that the final metrics are there.
        drill.Advance(27);
        Assert.Equal((1, 1), (drill.Metric(MetricsType.VisualMemory), drill.Metric(MetricsType.KillTotal)));
    }

    [Fact]
    public void AWaveComesWhenTheLastFigureIsDown()
    {
        using var drill = new DrillStage(Tide(figures: 2));
        var wave = Figures();
        var places = wave.ConvertAll(static figure => figure.Transform.Position);
        drill.Shoot(wave[0].m_HumanoidParts[1]);
        // The first hit on the body earns 50, takes one of three health points and removes the
        // shield.
        Assert.Equal((2, false, 50), (wave[0].Health, wave[0].m_ShieldObj.IsSwitchedOn, drill.Handle.Score));
        drill.Shoot(wave[0].m_HumanoidParts[0]);
        // A hit on the head brings the figure down at once, whatever health is left, and no new
        // wave comes while the other one stands.
        Assert.Equal([wave[1]], Figures());

        drill.Advance(3);
        Assert.NotEqual(places[1], wave[1].Transform.Position);
        drill.Handle.PauseTrain();
        // Gives the figure time to come to a halt before its place is noted.
        drill.Advance(0.5f);
        var stopped = wave[1].Transform.Position;
        drill.Advance(2);
        Assert.Equal(stopped, wave[1].Transform.Position);
        drill.Handle.ContinueTrain();

        // The second one in a row earns a tenth more.
        foreach (var part in (int[])[1, 2, 2]) drill.Shoot(wave[1].m_HumanoidParts[part]);
        // 50 for the body and 150 for the head make 200. Each of the three body hits on the second
        // figure earns 50 and a tenth, so 55, and the total is 365.
        Assert.Equal(200 + 3 * 55, drill.Handle.Score);
        // The new wave is there at once, with two other figures.
        Assert.Equal(2, Figures().Count);
        Assert.DoesNotContain(wave[1], Figures());

        static List<AIHumanoidShotTarget> Figures() => Stage.Current.FindAll<AIHumanoidShotTarget>();
    }

    [Fact]
    public void WhatFiguresHideBehindStopsBullets()
    {
        using var drill = new DrillStage(Tide(figures: 1));
        var figure = Stage.Current.FindAll<AIHumanoidShotTarget>()[0];
        // Paused, the figure stays where the next line puts it, behind its cover.
        figure.SetPause(true);
        figure.Transform.Position = new(-4.5f, SimulatorPlaces.Floor, 6);
        // The first point lies on the cover in front of the figure, the second on the figure
        // itself.
        foreach (var place in (Vector3[])[new(-3.9f, -1.6f, 5.1f), new(-4.5f, -0.6f, 6)])
        {
            drill.AimAt(place);
            drill.Advance(0.1f);
            TrainTaskLoader.GetInstance().Shoot(0);
        }

        // One of the two shots took a health point, so health falls from 3 to 2 and precision is
        // 0.5.
        Assert.Equal((2, 0.5), (figure.Health, drill.Metric(MetricsType.Precision)));
    }

    [Fact]
    public void EachFullSecondOnTheBallEarnsPointsAndEachOffItCostsSome()
    {
        using var drill = new DrillStage(new TrackBallTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            duration = 60, trainHandleClassName = nameof(TrackBallTrainHandle),
            metrics = [new(MetricsType.Score), new(MetricsType.Precision)],
            Difficulties = [new() { targetDistance = 10 }], Points = new() { baseScore = 100, missPunitiveMul = 0.2f },
        });
        drill.AimAt(new(0, 0, 10));
        // Three full seconds earn 100 each; the half second that has begun earns nothing yet.
        drill.Advance(3.5f);
        Assert.Equal(300, drill.Handle.Score);
        drill.AimAt(new(3, 0, 10));
        drill.Advance(0.6f);
        drill.AimAt(new(0, 0, 10));
        drill.Advance(0.4f);
        drill.AimAt(new(3, 0, 10));
        drill.Advance(0.5f);
        // Time off the ball adds up across the return to it: 0.6 + 0.5 = 1.1 s, one full second,
        // which costs a fifth of 100. Time on it stands at 3.9 s, so no fourth hundred is due.
        Assert.Equal(280, drill.Handle.Score);
        // 3.9 s of 5 s on the ball is 0.78, and a little is lost while the aim moves.
        Assert.InRange(drill.Metric(MetricsType.Precision), 0.77, 0.78);
    }

    [Fact]
    public void ABallThatIsFollowedWearsDownAndAnotherTakesItsHeight()
    {
        using var drill = new DrillStage(new SwitchTargetTrackTrainInfo
        {
            trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
            duration = 60, trainHandleClassName = nameof(SwitchTargetTrackTrainHandle), metrics = [new(MetricsType.Score)],
            Difficulties = [new() { targetDistance = 10 }], Points = new() { firstBaseScore = 80, secondBaseScore = 120 },
        });
        var ball = drill.Spheres[0];
        drill.AimAt(ball.Transform.Position);
        drill.Advance(1.1f);
        // The first full second on a ball earns 80 and the second 120, after which the ball is
        // used up.
        Assert.Equal(80, drill.Handle.Score);
        drill.Advance(1);
        Assert.Equal(200, drill.Handle.Score);
        Assert.False(ball.Exists());
        // The heights are sorted because the new ball needn't stand in the old one's position in
        // the list.
        Assert.Equal([-1.5f, -0.25f, 1], drill.Spheres.ConvertAll(static sphere => sphere.Transform.Position.Y).Order());
    }

    [Fact]
    public void APlayersOwnFileSaysWhereTheBallsHang()
    {
        // Of the six entries in the file three remain. A number written as text is accepted and an
        // extra name ignored, while an entry without z, one whose x is too large for a number, and
        // one that is no object are skipped.
        Vector3[] places = [new(-2, 0.5f, 10), new(0, 0, 8), new(2, 1, 12)];
        using var drill = new DrillStage(Custom(), before: () => Write("""
            [{ "x": -2, "y": "0.5", "z": 10 }, { "x": 0, "y": 0, "z": 8 }, { "x": 1, "y": 1 }, { "x": 1e999, "y": 0, "z": 9 },
             { "x": 2, "y": 1, "z": 12, "name": "last" }, "nothing"]
            """));
        Assert.Equal(places, drill.Spheres.ConvertAll(static ball => ball.Transform.Position));
        for (var i = 0; i < 7; i++)
        {
            drill.Shoot(drill.Spheres[1]);
            Assert.Equal(2, drill.Spheres.Count);
            drill.Advance(0.6f);
            // A ball that was shot returns to its own place within 0.6 s. Both lists are sorted by
            // depth, which differs for all three places, because the order may have changed.
            Assert.Equal(places.Order(ByDepth), drill.Spheres.ConvertAll(static ball => ball.Transform.Position).Order(ByDepth));
        }

        for (var i = 0; i < 3; i++) drill.Shoot();
        // While the drill runs, score and precision stay at 0 in spite of seven hits.
        Assert.Equal((0, 0), (drill.Handle.Score, drill.Metric(MetricsType.Precision)));
        drill.Advance(60);
        // Only the end brings the result: seven hits at 2 points each make 14, and 7 of 10 shots
        // is 0.7.
        Assert.Equal((14, 0.7), (drill.Metric(MetricsType.Score), drill.Metric(MetricsType.Precision)));
    }

    [Theory]
    [InlineData("[", 0)]
    [InlineData("{}", 0)]
    [InlineData(null, CustomPlaces.Most)]
    public void ABrokenFileOrAnEndlessOneStopsNobody(string? text, int balls)
    {
        // Null stands for the endless file, which is built here: 9999 valid places, of which no
        // more than CustomPlaces.Most may become balls.
        text ??= $"[{string.Join(',', Enumerable.Range(0, 9999).Select(static i => $$"""{ "x": {{i}}, "y": 0, "z": 9 }"""))}]";
        using var drill = new DrillStage(Custom(), before: () => Write(text));
        Assert.Equal(balls, drill.Spheres.Count);
    }

    [Fact]
    public void AFileThatIsHeldForAMomentIsReadAllTheSame()
    {
        if (!OperatingSystem.IsLinux()) return;

        StumblingFolder? disk = null;
        using var drill = new DrillStage(Custom(), before: () =>
        {
            Write("""[{ "x": 1, "y": 0, "z": 9 }]""");
            // Set up only after the file is written, so that the trouble meets the drill's reading
            // and not the writing above.
            disk = new StumblingFolder(CustomPlaces.FilePath, DiskTrouble.Once, 0);
        });
        // IsReached shows that the trouble really occurred; without it one ball would prove
        // nothing about a second try.
        using (disk) Assert.Equal((true, 1), (disk!.IsReached, drill.Spheres.Count));
    }

    /// <summary>
    /// Recognises the shot by the volume of 0.2 that the listening drill sets, so the two numbers
    /// must change together.
    /// </summary>
    private static bool IsGunshot(SoundSource source) => source is { IsPlaying: true, Volume: 0.2f, Clip: not null };

    private static Comparer<Vector3> ByDepth => Comparer<Vector3>.Create(static (a, b) => a.Z.CompareTo(b.Z));

    private static void Write(string text) => File.WriteAllText(CustomPlaces.FilePath, text);

    private static EnemyTideShotTrainInfo Tide(int figures) => new()
    {
        trainType = default, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.PlywoodStreet,
        duration = 60, trainHandleClassName = nameof(EnemyTideShotTrainHandle),
        metrics = [new(MetricsType.Score), new(MetricsType.Precision)],
        Difficulties = [new() { targetNums = figures, speed = 1, hideProbability = 0.5f, boundaryDistance = 6 }],
        Points = new() { headHitBaseScore = 150, bodyHitBaseScore = 50, comboMul = 0.1f },
    };

    /// <summary>
    /// No difficulties or points are given here; the places come from the file.
    /// </summary>
    private static CustomizeTrainInfo Custom() => new()
    {
        trainType = TrainType.Customize, trainTaskType = null, detail = noWords, environmentScene = SimulatorPlaces.GridHall,
        duration = 60, trainHandleClassName = nameof(CustomizeTrainHandle),
        metrics = [new(MetricsType.Score), new(MetricsType.Precision)],
    };
}
