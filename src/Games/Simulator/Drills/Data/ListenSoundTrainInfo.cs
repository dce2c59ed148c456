namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ListenSoundTrainInfo : TrainInfo<ListenSoundTrainInfoDifficultyData, ListenSoundTrainScoreData>;

public sealed class ListenSoundTrainInfoDifficultyData : BaseDifficultyData
{
    /// <summary>Of the cue, up to 1.</summary>
    public float volume { get; init; }
}

public sealed class ListenSoundTrainScoreData : BaseScoreData
{
    /// <summary>For a shot at once.</summary>
    public int bestBaseScore { get; init; }

    /// <summary>For one after a second or later.</summary>
    public int commonBaseScore { get; init; }
}
