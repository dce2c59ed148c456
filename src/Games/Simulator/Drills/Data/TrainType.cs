namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>Under which heading a drill stands in the list.</summary>
public enum TrainType { Cognition, Reaction, Perceive, Accuracy, Speed, Track, Customize }
