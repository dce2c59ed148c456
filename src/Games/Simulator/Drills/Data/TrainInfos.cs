namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>All drills, in the order of the list.</summary>
public static class TrainInfos
{
    public static BaseTrainInfo[] Make() =>
    [
        new SixTargetsShotTrainInfo
        {
            trainType = TrainType.Speed, trainTaskType = TrainTaskType.SixTargetsShot,
            detail = new("train_six-targets", "train_six-targets_detail", "art/drill-six-targets", "art/drill-six-targets"),
            trainHandleClassName = nameof(SixTargetsShotTrainHandle), duration = 60, environmentScene = "GridHall", bgm = true,
            metrics =
            [
                new(MetricsType.Score, 0, 4000, 12000), new(MetricsType.Precision, 0.3f, 0.7f, 1),
                new(MetricsType.Kill_Sec, 0, 0.8f, 2), new(MetricsType.TimeToKill, 5, 1.5f, 0.5f),
            ],
            Difficulties = [new() { distance = 8 }, new() { distance = 12 }, new() { distance = 16 }],
            Points =
            [
                new() { baseScore = 50, comboMul = 0.02f, bestHitMul = 0.5f, missPunitiveMul = 0.5f },
                new() { baseScore = 60, comboMul = 0.02f, bestHitMul = 0.5f, missPunitiveMul = 0.5f },
                new() { baseScore = 70, comboMul = 0.02f, bestHitMul = 0.5f, missPunitiveMul = 0.5f },
            ],
        },
    ];
}
