namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>How a drill is shown to the player.</summary>
/// <param name="nameID">the key of its name</param>
/// <param name="detailID">the key of what it says about itself</param>
/// <param name="iconAssetPath">a picture for the list</param>
/// <param name="showTexAssetPath">a large one</param>
public sealed record TrainTaskDetail(string nameID, string detailID, string iconAssetPath, string showTexAssetPath);
