namespace Fletchwise.Device.Shooting;

/// <summary>Exactly one receiver gets a shot: the first of these that is there.</summary>
public enum ShotRank { ArcheryBow, DuckHunt, WaveDefence, SpaceGame }
