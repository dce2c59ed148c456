namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The drill whose targets stand where the player wants them: it has neither numbers nor points of its own.</summary>
public sealed class CustomizeTrainInfo : BaseTrainInfo;
