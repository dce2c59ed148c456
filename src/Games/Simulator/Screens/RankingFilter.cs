using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>One board of the ranking.</summary>
public readonly record struct RankingFilter(
    TrainTaskType trainTaskType, DifficultyType difficultyType, ModeType modeType, FirearmDeviceType firearmDeviceType,
    TimeFilterType timeFilterType = TimeFilterType.Week);
