namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What a drill asks of the firearm.</summary>
public sealed record TrainFirearmConfig
{
    /// <summary>Shots take rounds from the magazine.</summary>
    public bool isNeedConsumeBullet { get; init; }

    /// <summary>A magazine that is put in is full.</summary>
    public bool unlimitedMagazine { get; init; }

    /// <summary>The magazine holds what this says, whatever the firearm.</summary>
    public bool DontApplyFirearmConfig { get; init; }

    public int magazineCapacity { get; init; }
}
