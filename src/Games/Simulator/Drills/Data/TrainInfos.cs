/*
 * Builds the table from which the drills get their length, place, firearm rules, metrics,
 * difficulties and points. Make creates one object for each drill, About fills in the keys and
 * paths by which it is shown, and counted is a firearm setting that several entries share. The
 * initialisers do part of the work: where a class derives from TrainInfo, setting Difficulties
 * numbers the items by their place, and setting Points makes a copy for each DifficultyType. The
 * class that runs a drill is given as a string, taken with nameof so that a rename reaches it.
 */
using Fletchwise.Games.Simulator.Screens;
using static Fletchwise.Games.Simulator.Drills.Data.MetricsType;
using static Fletchwise.Games.Simulator.Places.SimulatorPlaces;

namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>All drills with their numbers, in the order of the list. `bench/` has players who try them.</summary>
public static class TrainInfos
{
    // Whoever has to change magazines gets a full one each time.
    private static readonly TrainFirearmConfig counted = new() { isNeedConsumeBullet = true, unlimitedMagazine = true };

    /// <summary>
    /// Each call makes a new array with new entries, but the entries that use counted hold the same
    /// object, also across calls. Its properties are init-only, so a drill that needs other values
    /// takes a copy: the reload drill uses "with" to get a magazine of 5 and leaves counted as it
    /// is. A run lasts 60 or 90 by duration, except where finishType is Number and maxNumber gives
    /// the rounds, 12 or 30. Drills of one trainType stand together. The last entry has a null
    /// trainTaskType, as it has no board in the ranking, and it sets neither Difficulties nor
    /// Points.
    /// </summary>
    public static BaseTrainInfo[] Make() =>
    [
        new MotionTargetShotTrainInfo
        {
            // How to read an entry: the numbers after a metric's type are its stages, and they run
            // towards the better result. They rise for Score, 0 to 11500, but fall for TimeToKill,
            // 6 to 0.7, so a reader of the stages can't rely on ascending order. TrainResultData
            // keeps the order of the metrics and ignores a type that is listed twice. Difficulties
            // have to stand from easy to hard, because the place alone decides the number: under
            // TrainInfo the first item gets DifficultyType 0 and the third gets 2, and a
            // difficultyType written in the item would be overwritten.
            trainType = TrainType.Accuracy, trainTaskType = TrainTaskType.MotionTargetShot, detail = About("moving-target"),
            trainHandleClassName = nameof(MotionTargetShotTrainHandle), duration = 60, environmentScene = LongLane,
            metrics =
            [
                new(Score, 0, 3000, 11500), new(Precision, 0.2f, 0.6f, 1), new(KillTotal, 0, 25, 80),
                new(TimeToKill, 6, 2.4f, 0.7f),
            ],
            Difficulties =
            [
                new() { targetDistance = 8, speed = 1.5f },
                new() { targetDistance = 13, speed = 3 },
                new() { targetDistance = 20, speed = 6 },
            ],
            Points = new()
            {
                staticBaseScore = 50, motionBaseScore = 100, comboMul = 0.02f, bestHitMul = 0.2f, missPunitiveMul = 0.3f,
            },
        },
        new PistolSniperTrainInfo
        {
            trainType = TrainType.Accuracy, trainTaskType = TrainTaskType.PistolSniper, detail = About("sniper"),
            trainHandleClassName = nameof(PistolSniperTrainHandle), duration = 60, environmentScene = LongLane,
            cursorType = CursorType.SnipeCursor, m_TrainFirearmConfig = counted,
            metrics =
            [
                new(Score, 0, 2000, 7000), new(Precision, 0.2f, 0.6f, 1), new(KillTotal, 0, 16, 45),
                new(TimeToKill, 7, 3.2f, 1.2f),
            ],
            Difficulties = [new() { distance = 18 }, new() { distance = 35 }, new() { distance = 55 }],
            Points = new()
            {
                baseScore = 100, comboMul = 0.02f, bestHitMul = 0.5f, missPunitiveMul = 0.3f, outTimePunitiveMul = 0.5f,
            },
        },
        new HorizontalMotionShotTrainInfo
        {
            trainType = TrainType.Accuracy, trainTaskType = TrainTaskType.HorizontalMotionShot, detail = About("runner"),
            trainHandleClassName = nameof(HorizontalMotionShotTrainHandle), duration = 60, environmentScene = LongLane,
            m_TrainFirearmConfig = counted,
            metrics =
            [
                new(Score, 0, 1600, 9000), new(Precision, 0.2f, 0.6f, 1), new(Kill_Sec, 0, 0.14f, 0.5f),
                new(ShotsPerKill, 12, 6, 3),
            ],
            Difficulties = [new() { motionSpeed = 1.2f }, new() { motionSpeed = 4 }, new() { motionSpeed = 8 }],
            Points = new()
            {
                firstBaseScore = 40, secondBaseScore = 60, thirdBaseScore = 100, comboMul = 0.02f, bestHitMul = 0.3f,
                missPunitiveMul = 0.3f,
            },
        },
        new SmallTargetShotTrainInfo
        {
            trainType = TrainType.Accuracy, trainTaskType = TrainTaskType.SmallTargetShot, detail = About("small-target"),
            trainHandleClassName = nameof(SmallTargetShotTrainHandle), duration = 60, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 1500, 7500), new(Precision, 0.2f, 0.6f, 1), new(KillTotal, 0, 20, 60),
                new(ReactionTime, 3.5f, 1.8f, 0.9f),
            ],
            Difficulties = [new() { duration = 4 }, new() { duration = 2.2f }, new() { duration = 1.2f }],
            Points = new()
            {
                firstBaseScore = 50, secondBaseScore = 100, comboMul = 0.02f, bestHitMul = 0.3f, missPunitiveMul = 0.3f,
                timeOutPunitiveMul = 0.5f,
            },
        },
        new JudgeShotTrainInfo
        {
            trainType = TrainType.Cognition, trainTaskType = TrainTaskType.JudgeShot, detail = About("judge"),
            trainHandleClassName = nameof(JudgeShotTrainHandle), duration = 60, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 3000, 11000), new(Precision, 0.2f, 0.6f, 1), new(ReactionTime, 2.5f, 1.1f, 0.45f),
                new(DeactionAccurancy, 0.5f, 0.8f, 1),
            ],
            Difficulties =
            [
                new() { targetDistance = 7, observeTime = 3 },
                new() { targetDistance = 11, observeTime = 1.8f },
                new() { targetDistance = 17, observeTime = 0.9f },
            ],
            Points = new()
            {
                singleWheelBaseScore = 30, doubleWheelBaseScore = 100, comboMul = 0.02f, bestHitMul = 0.3f,
                singleWheelMissPunitiveMul = 0.3f, doubleWheelMissPunitiveMul = 0.3f, doubleWheelFalsePunitiveMul = 1,
                doubleWheelOutTimePunitiveMul = 0.5f,
            },
        },
        new MemoryShotTrainInfo
        {
            trainType = TrainType.Cognition, trainTaskType = TrainTaskType.MemoryShot, detail = About("memory"),
            trainHandleClassName = nameof(MemoryShotTrainHandle), duration = 90, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 1500, 4000), new(DeactionAccurancy, 0.25f, 0.7f, 1), new(VisualMemory, 0, 12, 25),
                new(ReactionTime, 5, 2, 0.8f),
            ],
            Difficulties = [new() { observeTime = 3 }, new() { observeTime = 2 }, new() { observeTime = 1 }],
            Points = new()
            {
                doubleWheelBaseScore = 100, comboMul = 0.05f, bestHitMul = 0.5f, doubleWheelFalsePunitiveMul = 0.5f,
            },
        },
        new MozambiqueTrainInfo
        {
            trainType = TrainType.Cognition, trainTaskType = TrainTaskType.MozambiqueShot, detail = About("mozambique"),
            trainHandleClassName = nameof(MozambiqueTrainHandle), duration = 90, environmentScene = OpenStreet,
            m_TrainFirearmConfig = counted,
            metrics =
            [
                new(Score, 0, 1300, 4800), new(Precision, 0.2f, 0.6f, 1), new(VisualMemory, 0, 7, 19),
                new(ShotsPerKill, 10, 5, 3),
            ],
            Difficulties = [new() { distance = 6 }, new() { distance = 11 }, new() { distance = 20 }],
            Points = new()
            {
                firstBaseScore = 40, secondBaseScore = 60, thirdBaseScore = 100, bestHitMul = 0.3f, falsePunitiveMul = 0.5f,
                missPunitiveMul = 0.3f, outTimePunitiveMul = 0.5f,
            },
        },
        new ReactionShotTrainInfo
        {
            trainType = TrainType.Reaction, trainTaskType = TrainTaskType.ReactionShot, detail = About("reaction"),
            trainHandleClassName = nameof(ReactionShotTrainHandle), duration = 60, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 1200, 4500), new(Precision, 0.2f, 0.6f, 1), new(ReactionTime, 2.5f, 1.2f, 0.45f),
                new(KillTotal, 0, 14, 24),
            ],
            Difficulties =
            [
                new() { farProbability = 0.2f, nearDistance = 7, farDistance = 12 },
                new() { farProbability = 0.4f, nearDistance = 10, farDistance = 18 },
                new() { farProbability = 0.6f, nearDistance = 14, farDistance = 28 },
            ],
            Points = new()
            {
                nearBaseScore = 80, farBaseScore = 120, comboMul = 0.03f, bestHitMul = 0.5f, missPunitiveMul = 0.3f,
            },
        },
        new SpiderShotTrainInfo
        {
            trainType = TrainType.Reaction, trainTaskType = TrainTaskType.SpiderShot, detail = About("spider"),
            trainHandleClassName = nameof(SpiderShotTrainHandle), duration = 60, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 2500, 9000), new(Precision, 0.2f, 0.6f, 1), new(Kill_Sec, 0, 0.5f, 1.25f),
                new(ShotsPerKill, 3, 1.6f, 1),
            ],
            Difficulties =
            [
                // Right before the board, which stands at 6, 11 and 16.5.
                new() { duration = 3, distance = 5.3f }, new() { duration = 2, distance = 10.3f },
                new() { duration = 1.1f, distance = 15.8f },
            ],
            Points = new()
            {
                firstBaseScore = 50, secondBaseScore = 80, comboMul = 0.02f, bestHitMul = 0.3f, missPunitiveMul = 0.3f,
                timeOutPunitiveMul = 0.5f,
            },
        },
        new ObserveShotTrainInfo
        {
            trainType = TrainType.Perceive, trainTaskType = TrainTaskType.ObserveShot, detail = About("observe"),
            trainHandleClassName = nameof(ObserveShotTrainHandle), finishType = TrainTaskFinishType.Number, maxNumber = 12,
            environmentScene = DarkRoom,
            metrics = [new(Score, 0, 700, 1400), new(ReactionTime, 1.5f, 0.6f, 0.2f), new(FalseAlarms, 5, 2, 0)],
            Difficulties = [new() { distance = 7 }, new() { distance = 14 }, new() { distance = 24 }],
            Points = new()
            {
                bestBaseScore = 100, commonBaseScore = 40, comboMul = 0.02f,
            },
        },
        new ListenSoundTrainInfo
        {
            trainType = TrainType.Perceive, trainTaskType = TrainTaskType.ListenSoundShot, detail = About("listen"),
            trainHandleClassName = nameof(ListenSoundTrainHandle), finishType = TrainTaskFinishType.Number, maxNumber = 12,
            environmentScene = DarkRoom,
            metrics = [new(Score, 0, 700, 1400), new(ReactionTime, 1.5f, 0.6f, 0.2f), new(FalseAlarms, 5, 2, 0)],
            Difficulties = [new() { volume = 1 }, new() { volume = 0.5f }, new() { volume = 0.2f }],
            Points = new()
            {
                bestBaseScore = 100, commonBaseScore = 40, comboMul = 0.02f,
            },
        },
        new GridShotTrainInfo
        {
            trainType = TrainType.Speed, trainTaskType = TrainTaskType.GridShot, detail = About("grid"),
            trainHandleClassName = nameof(GridShotTrainHandle), duration = 60, environmentScene = GridHall, bgm = true,
            metrics =
            [
                new(Score, 0, 2500, 11000), new(Precision, 0.2f, 0.6f, 1), new(Kill_Sec, 0, 0.65f, 1.8f),
                new(TimeToKill, 5, 1.5f, 0.6f),
            ],
            Difficulties = [new() { targetDistance = 8 }, new() { targetDistance = 12 }, new() { targetDistance = 17 }],
            Points = new()
            {
                baseScore = 50, comboMul = 0.02f, bestHitMul = 0.3f, missPunitiveMul = 0.5f,
            },
        },
        new SixTargetsShotTrainInfo
        {
            trainType = TrainType.Speed, trainTaskType = TrainTaskType.SixTargetsShot, detail = About("six-targets"),
            trainHandleClassName = nameof(SixTargetsShotTrainHandle), duration = 60, environmentScene = GridHall, bgm = true,
            metrics =
            [
                new(Score, 0, 2500, 13000), new(Precision, 0.2f, 0.6f, 1), new(Kill_Sec, 0, 0.7f, 1.9f),
                new(TimeToKill, 5, 1.5f, 0.5f),
            ],
            Difficulties = [new() { distance = 9 }, new() { distance = 15 }, new() { distance = 24 }],
            Points = new()
            {
                baseScore = 50, comboMul = 0.02f, bestHitMul = 0.3f, missPunitiveMul = 0.5f,
            },
        },
        new EnemyTideShotTrainInfo
        {
            trainType = TrainType.Speed, trainTaskType = TrainTaskType.EnemyTideShot, detail = About("enemy-tide"),
            trainHandleClassName = nameof(EnemyTideShotTrainHandle), duration = 90, environmentScene = PlywoodStreet, bgm = true,
            m_TrainFirearmConfig = counted,
            metrics =
            [
                new(Score, 0, 4000, 30000), new(Precision, 0.2f, 0.6f, 1), new(KillTotal, 0, 22, 110),
                new(Headshots, 0, 8, 100), new(TimeToKill, 10, 3.8f, 0.8f),
            ],
            Difficulties =
            [
                new() { targetNums = 3, speed = 0.8f, hideProbability = 0.2f, boundaryDistance = 6, crouchTimeProportion = 0.1f },
                new() { targetNums = 6, speed = 1.6f, hideProbability = 0.4f, boundaryDistance = 9, crouchTimeProportion = 0.3f },
                new()
                {
                    targetNums = 12, speed = 2.8f, hideProbability = 0.6f, boundaryDistance = 14, crouchTimeProportion = 0.5f,
                },
            ],
            Points = new()
            {
                headHitBaseScore = 150, bodyHitBaseScore = 50, comboMul = 0.02f, bestHitMul = 0.2f, missPunitiveMul = 0.5f,
            },
        },
        new ReloadShotTrainInfo
        {
            trainType = TrainType.Speed, trainTaskType = TrainTaskType.ReloadShot, detail = About("reload"),
            trainHandleClassName = nameof(ReloadShotTrainHandle), finishType = TrainTaskFinishType.Number, maxNumber = 30,
            environmentScene = GridHall,
            m_TrainFirearmConfig = counted with { DontApplyFirearmConfig = true, magazineCapacity = 5 },
            metrics =
            [
                new(Score, 0, 2000, 4200), new(Precision, 0.2f, 0.6f, 1), new(ReloadTime, 8, 3.5f, 1.2f),
                new(TimeToKill, 5, 2.5f, 1.1f),
            ],
            Difficulties =
            [
                new() { distance = 7, duration = 6 },
                new() { distance = 11, duration = 4 },
                new() { distance = 15, duration = 2.8f },
            ],
            Points = new()
            {
                baseScore = 100, comboMul = 0.02f, missPunitiveMul = 0.3f, timeOutPunitiveMul = 0.5f,
            },
        },
        new TrackBallTrainInfo
        {
            trainType = TrainType.Track, trainTaskType = TrainTaskType.BallTrack, detail = About("track-ball"),
            trainHandleClassName = nameof(TrackBallTrainHandle), duration = 60, environmentScene = TrackHall,
            metrics = [new(Score, 0, 2000, 6000), new(Precision, 0, 0.5f, 1), new(AverageTimeOnTarget, 0, 30, 60)],
            Difficulties =
            [
                new() { targetDistance = 7, speed = 2 },
                new() { targetDistance = 10, speed = 3 },
                new() { targetDistance = 12, speed = 3.8f },
            ],
            Points = new()
            {
                baseScore = 100, comboMul = 0.05f, missPunitiveMul = 0.2f,
            },
        },
        new SwitchTargetTrackTrainInfo
        {
            trainType = TrainType.Track, trainTaskType = TrainTaskType.SwitchTargetTrack, detail = About("track-switch"),
            trainHandleClassName = nameof(SwitchTargetTrackTrainHandle), duration = 60, environmentScene = TrackHall,
            metrics = [new(Score, 0, 2000, 6000), new(Precision, 0, 0.5f, 1), new(AverageTimeOnTarget, 0, 30, 60)],
            Difficulties =
            [
                new() { motionSpeed = 1.2f, targetDistance = 8 },
                new() { motionSpeed = 2, targetDistance = 11 },
                new() { motionSpeed = 2.7f, targetDistance = 13 },
            ],
            Points = new()
            {
                firstBaseScore = 80, secondBaseScore = 120, comboMul = 0.03f, missPunitiveMul = 0.2f,
            },
        },
        new HorizontalMotionTargetTrackTrainInfo
        {
            trainType = TrainType.Track, trainTaskType = TrainTaskType.HorizontalMotionTargetTrack, detail = About("track-swing"),
            trainHandleClassName = nameof(HorizontalMotionTargetTrackTrainHandle), duration = 60, environmentScene = TrackHall,
            metrics = [new(Score, 0, 1800, 5800), new(Precision, 0, 0.4f, 0.95f), new(AverageTimeOnTarget, 0, 24, 57)],
            Difficulties =
            [
                new() { horizontalMotionDistance = 0.25f },
                new() { horizontalMotionDistance = 0.5f },
                new() { horizontalMotionDistance = 0.75f },
            ],
            Points = new()
            {
                firstBaseScore = 80, secondBaseScore = 120, comboMul = 0.03f, missPunitiveMul = 0.2f,
            },
        },
        new CustomizeTrainInfo
        {
            trainType = TrainType.Customize, trainTaskType = null, detail = About("custom"),
            trainHandleClassName = nameof(CustomizeTrainHandle), duration = 60, environmentScene = GridHall,
            metrics =
            [
                new(Score, 0, 50, 120), new(Precision, 0.3f, 0.7f, 1), new(Kill_Sec, 0, 0.5f, 1.5f), new(TimeToKill, 5, 2, 0.7f),
                new(KillTotal, 0, 25, 60),
            ],
        },
    ];

    /// <summary>
    /// One word yields both text keys and both picture paths: "sniper" gives train_sniper,
    /// train_sniper_detail and art/drills/sniper, the last one for the icon as well as for the
    /// large picture. Whoever changes the word in an entry has to rename the texts and the picture
    /// along with it. The word only goes into strings here, so a key or a picture that doesn't
    /// exist isn't noticed until something looks it up.
    /// </summary>
    private static TrainTaskDetail About(string drill)
        => new($"train_{drill}", $"train_{drill}_detail", $"art/drills/{drill}", $"art/drills/{drill}");
}
