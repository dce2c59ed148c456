using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The rules of all drills, by the names that their data know.</summary>
public static class TrainHandles
{
    private delegate BaseTrainHandle Maker(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty);

    private static readonly IReadOnlyDictionary<string, Maker> makers = new Dictionary<string, Maker>
    {
        [nameof(SixTargetsShotTrainHandle)] = static (call, info, difficulty) => new SixTargetsShotTrainHandle(call, info, difficulty),
    };

    /// <returns>null: there is no such drill</returns>
    public static BaseTrainHandle? Make(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty)
        => makers.GetValueOrDefault(info.trainHandleClassName)?.Invoke(callBack, info, difficulty);
}
