namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>A firearm, as drills know it.</summary>
public sealed record BaseFirearmData(string gunName, FirearmDeviceType firearmDeviceType, int magazineCapacity)
{
    /// <summary>It shoots only once its controller has said that a round is in the chamber.</summary>
    public bool needChambered { get; init; }

    public bool continuousFire { get; init; }

    /// <summary>The path of the sound of a shot.</summary>
    public string ShotSound { get; init; } = "Audio/音效/手枪射击1";
}
