namespace Fletchwise.Device.Shooting;

/// <summary>Exactly one receiver hears of a magazine: the first of these that is there.</summary>
public enum MagazineRank { SpeedBoard, SpaceGame }
