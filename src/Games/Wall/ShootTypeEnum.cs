namespace Fletchwise.Games.Wall;

public enum ShootTypeEnum { FixedScreen = 1, FixedCrossHair = 2, moreScreen = 3 }
