namespace Fletchwise.Games.Wall.Tables;

/// <param name="moderate">what is left of a monster's speed, as a share</param>
/// <param name="cd">the seconds until it can be set off again</param>
public readonly record struct StagePropertyData(int atk, int radius, float moderate, int cd, int score);
