/*
 * Adds only the volume per difficulty; the points come unchanged from CueScoreData, the base that
 * CueDrill demands of its score type.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ListenSoundTrainInfo : TrainInfo<ListenSoundTrainInfoDifficultyData, ListenSoundTrainScoreData>;

public sealed record ListenSoundTrainInfoDifficultyData : BaseDifficultyData
{
    /// <summary>Of the cue, up to 1.</summary>
    public float volume { get; init; }
}

public sealed record ListenSoundTrainScoreData : CueScoreData;
