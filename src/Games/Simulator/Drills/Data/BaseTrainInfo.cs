using Fletchwise.Games.Simulator.Screens;

namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>All that makes a drill what it is, but for its rules. Runs share it, and never change it.</summary>
public abstract class BaseTrainInfo
{
    public required TrainType trainType { get; init; }

    /// <summary>null: it has no board in the ranking</summary>
    public required TrainTaskType? trainTaskType { get; init; }

    public required TrainTaskDetail detail { get; init; }

    /// <summary>The class that has its rules: one of <see cref="TrainHandles"/>.</summary>
    public required string trainHandleClassName { get; init; }

    public TrainTaskFinishType finishType { get; init; }

    /// <summary>Rounds, where they end the run.</summary>
    public int maxNumber { get; init; }

    public TrainFirearmConfig m_TrainFirearmConfig { get; init; } = new();

    /// <summary>In seconds.</summary>
    public int duration { get; init; }

    /// <summary>The scene that stands round it.</summary>
    public required string environmentScene { get; init; }

    /// <summary>Music plays.</summary>
    public bool bgm { get; init; }

    public CursorType cursorType { get; init; } = CursorType.DefaultCursor;

    /// <summary>What it reports, in this order.</summary>
    public required IReadOnlyList<MetricsInfo> metrics { get; init; }

    public List<BaseDifficultyData> difficultyDatas { get; } = [];

    public List<BaseScoreData> scoreDatas { get; } = [];

    /// <returns>null: there are none of this kind for it</returns>
    public T? GetDifficultyData<T>(DifficultyType type) where T : BaseDifficultyData
        => difficultyDatas.FindLast(data => data.difficultyType == type) as T;

    /// <returns>null: there are none of this kind for it</returns>
    public T? GetScoreData<T>(DifficultyType type) where T : BaseScoreData
        => scoreDatas.FindLast(data => data.difficultyType == type) as T;

    /// <summary>Begins its numbers anew, for whoever writes a drill.</summary>
    public virtual void ConfigDifficultyData() => difficultyDatas.Clear();

    /// <summary>Begins its points anew, for whoever writes a drill.</summary>
    public virtual void ConfigScoreData() => scoreDatas.Clear();

    public void AddDifficultyData<T>() where T : BaseDifficultyData, new()
    {
        foreach (var type in Enum.GetValues<DifficultyType>()) difficultyDatas.Add(new T { difficultyType = type });
    }

    public void AddScoreData<T>() where T : BaseScoreData, new()
    {
        foreach (var type in Enum.GetValues<DifficultyType>()) scoreDatas.Add(new T { difficultyType = type });
    }
}
