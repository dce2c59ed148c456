namespace Fletchwise.Games.Simulator.Drills;

/// <summary>First the player learns a colour, then he has to find it.</summary>
public enum JudgeShotStep { Observe, Judge }
