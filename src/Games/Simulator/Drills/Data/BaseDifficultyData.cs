namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The numbers that make a drill easier or harder.</summary>
public abstract class BaseDifficultyData
{
    public DifficultyType difficultyType { get; set; }
}
