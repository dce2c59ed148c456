namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The data of a drill with numbers and points of its own.</summary>
public abstract class TrainInfo<TDifficulty, TScore> : BaseTrainInfo
    where TDifficulty : BaseDifficultyData, new()
    where TScore : BaseScoreData, new()
{
    /// <summary>For each difficulty, from the easiest on.</summary>
    public TDifficulty[] Difficulties
    {
        init
        {
            base.ConfigDifficultyData();
            for (var i = 0; i < value.Length; i++)
            {
                value[i].difficultyType = (DifficultyType)i;
                difficultyDatas.Add(value[i]);
            }
        }
    }

    /// <summary>For each difficulty, from the easiest on.</summary>
    public TScore[] Points
    {
        init
        {
            base.ConfigScoreData();
            for (var i = 0; i < value.Length; i++)
            {
                value[i].difficultyType = (DifficultyType)i;
                scoreDatas.Add(value[i]);
            }
        }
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
