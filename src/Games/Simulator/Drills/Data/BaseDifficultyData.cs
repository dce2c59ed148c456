namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The numbers that make a drill easier or harder.</summary>
public abstract record BaseDifficultyData
{
    public DifficultyType difficultyType { get; init; }
}
