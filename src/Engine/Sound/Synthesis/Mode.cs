namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>One resonance of a body: pitch, level and the seconds in which it falls by 60 dB.</summary>
public readonly record struct Mode(double Hz, double Level, double Fall);
