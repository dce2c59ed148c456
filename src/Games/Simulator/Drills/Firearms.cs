using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The firearms that drills know: one for each controller.</summary>
public static class Firearms
{
    public static IReadOnlyList<BaseFirearmData> All { get; } =
    [
        new("Pistol K3", FirearmDeviceType.K3, magazineCapacity: 15),
        // Its slide has to be pulled after the last round.
        new("Pistol K7", FirearmDeviceType.K7, magazineCapacity: 15) { needChambered = true },
        new("Rifle K52", FirearmDeviceType.K52, magazineCapacity: 30) { continuousFire = true, ShotSound = "Audio/音效/步枪射击" },
    ];
}
