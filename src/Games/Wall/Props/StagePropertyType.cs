namespace Fletchwise.Games.Wall.Props;

/// <summary>The numbers of the rows in the table of props.</summary>
public enum StagePropertyType { Barrel = 1, Ice = 2, Turret = 3, Balloon = 4 }
