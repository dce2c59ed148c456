namespace Fletchwise.Games.Wall.Tables;

/// <param name="weponWeight">how likely each of the three weapons is</param>
/// <param name="num">the score for killing it</param>
/// <param name="speed">in units a second</param>
public readonly record struct MonsterData(List<int>? weponWeight, int num, int speed);
