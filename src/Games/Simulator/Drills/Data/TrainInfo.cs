namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The data of a drill with numbers and points of its own.</summary>
public abstract class TrainInfo<TDifficulty, TScore> : BaseTrainInfo
    where TDifficulty : BaseDifficultyData, new()
    where TScore : BaseScoreData, new()
{
    /// <summary>From the easiest on.</summary>
    public TDifficulty[] Difficulties
    {
        init => difficultyDatas.AddRange(value.Select(
            static (data, number) => (BaseDifficultyData)data with { difficultyType = (DifficultyType)number }));
    }

    /// <summary>The same at every difficulty.</summary>
    public TScore Points
    {
        init => scoreDatas.AddRange(Enum.GetValues<DifficultyType>().Select(
            type => (BaseScoreData)value with { difficultyType = type }));
    }

    public override void ConfigDifficultyData()
    {
        base.ConfigDifficultyData();
        AddDifficultyData<TDifficulty>();
    }

    public override void ConfigScoreData()
    {
        base.ConfigScoreData();
        AddScoreData<TScore>();
    }
}
