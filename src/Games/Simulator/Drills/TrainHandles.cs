using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The rules of all drills, by the names that their data know.</summary>
public static class TrainHandles
{
    private delegate BaseTrainHandle Maker(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty);

    private static readonly IReadOnlyDictionary<string, Maker> makers = new Dictionary<string, Maker>
    {
        [nameof(MotionTargetShotTrainHandle)] = static (call, info, level) => new MotionTargetShotTrainHandle(call, info, level),
        [nameof(PistolSniperTrainHandle)] = static (call, info, level) => new PistolSniperTrainHandle(call, info, level),
        [nameof(JudgeShotTrainHandle)] = static (call, info, level) => new JudgeShotTrainHandle(call, info, level),
        [nameof(MemoryShotTrainHandle)] = static (call, info, level) => new MemoryShotTrainHandle(call, info, level),
        [nameof(SixTargetsShotTrainHandle)] = static (call, info, level) => new SixTargetsShotTrainHandle(call, info, level),
    };

    /// <returns>null: there is no such drill</returns>
    public static BaseTrainHandle? Make(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty)
        => makers.GetValueOrDefault(info.trainHandleClassName)?.Invoke(callBack, info, difficulty);
}
