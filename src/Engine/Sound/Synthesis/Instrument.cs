using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Gives one note with its own tail.</summary>
public delegate Signal Instrument(Dice dice, double hz, double seconds);
