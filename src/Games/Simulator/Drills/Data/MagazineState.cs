namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What was done with the magazine.</summary>
public enum MagazineState { Separation, ReLoad }
