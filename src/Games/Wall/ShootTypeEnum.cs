namespace Fletchwise.Games.Wall;

/// <summary>What stands still: the picture, or the crosshair in the middle of it while the picture turns.</summary>
public enum ShootTypeEnum { FixedScreen = 1, FixedCrossHair = 2, moreScreen = 3 }
