namespace LuInfraredLocate.Vek;

/// <summary>Which of the followed lights: of two, the first is the larger one.</summary>
[Flags]
public enum InfraredMatch { Nomatch = 0, Match0 = 1, Match1 = 2 }
