namespace LuInfraredLocate.Vek;

/// <summary>What a camera sees as much of as before when the shape of its pictures changes.</summary>
public enum AspectRatioSetting { FixedAll = 0, FixedHeight = 1, FixedWidth = 2 }
