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

    /// <summary>From the easiest on.</summary>
    protected IReadOnlyList<BaseDifficultyData> difficultyDatas { private get; init; } = [];

    /// <summary>From the easiest on.</summary>
    protected IReadOnlyList<BaseScoreData> scoreDatas { private get; init; } = [];

    /// <returns>null: there are none of this kind for it</returns>
    public T? GetDifficultyData<T>(DifficultyType type) where T : BaseDifficultyData
        => difficultyDatas.ElementAtOrDefault((int)type) as T;

    /// <returns>null: there are none of this kind for it</returns>
    public T? GetScoreData<T>(DifficultyType type) where T : BaseScoreData => scoreDatas.ElementAtOrDefault((int)type) as T;
}
