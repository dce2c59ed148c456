namespace Fletchwise.Games.Wall.Tables;

/// <summary>A level.</summary>
/// <param name="monsterId">in the order in which they come</param>
/// <param name="weight">for each monster, how likely it comes at each of the places</param>
/// <param name="refreshTime">for each monster, the seconds since the beginning of the level</param>
public readonly record struct ProcessData(int id, List<int>? monsterId, List<List<int>>? weight, List<float>? refreshTime);
