namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The data of a drill with numbers and points of its own.</summary>
public abstract class TrainInfo<TDifficulty, TScore> : BaseTrainInfo
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
    /// <summary>From the easiest on.</summary>
    public required TDifficulty[] Difficulties { init => difficultyDatas = value; }

    /// <summary>At every difficulty.</summary>
    public required TScore Points { init => scoreDatas = [value, value, value]; }
}
