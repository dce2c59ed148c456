using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The cue is a ball that shows itself. It isn't to be hit: shooting is enough.</summary>
public sealed class ObserveShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : CueDrill<ObserveShotTrainDifficultyData, ObserveShotTrainScoreData>(callBack, info, difficultyType)
{
    private static readonly SphereKind lasting = new() { WornBy = ReduceHealthTriggerType.None };

    protected override void GiveCue() => AddSphere(StandardBox(m_DifficultyData.distance).Any(), lasting);
}
