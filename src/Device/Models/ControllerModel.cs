using System.Collections.Immutable;

namespace Fletchwise.Device.Models;

/// <summary>What there is to know of a model that a player can own.</summary>
/// <param name="Name">as players read it</param>
/// <param name="RadioNames">under which it can be found; some models share theirs</param>
/// <param name="Picture">a drawing that came with the game</param>
public sealed record ControllerModel(AimDeviceType Type, string Name, string RadioNames, string Picture)
{
    private const string TavroPicture = "art/device-bow", MelqoraPicture = "art/device-bow-2", SecondSteps = "-2";

    /// <summary>In the order in which players choose among them.</summary>
    public static ImmutableArray<ControllerModel> All { get; } =
    [
        new(AimDeviceType.TAVRO, "TAVRO", DeviceNames.targetDeviceNameAxis, TavroPicture),
        new(AimDeviceType.TAVRO2, "TAVRO 2", DeviceNames.targetDeviceNameAxis, TavroPicture),
        new(AimDeviceType.MELQORA, "MELQORA", DeviceNames.targetDeviceNameAxis, MelqoraPicture) { Steps = SecondSteps },
        new(AimDeviceType.TAVROPRO, "TAVRO Pro", DeviceNames.targetDeviceNameTAVROPro, TavroPicture) { ThrowsLight = true },
        new(AimDeviceType.MELQORAPRO, "MELQORA Pro", DeviceNames.targetDeviceNameMELQORAPro, MelqoraPicture)
        {
            Steps = SecondSteps, ThrowsLight = true,
        },
        new(AimDeviceType.Gun, "Pistol K3", DeviceNames.targetDeviceNameGun, "art/device-pistol-2")
        {
            Steps = "-pistol-2", ThrowsLight = true, Rounds = 15,
        },
        new(AimDeviceType.PistolK7, "Pistol K7", DeviceNames.targetDeviceNameGun_K7, "art/device-pistol")
        {
            Steps = "-pistol", ThrowsLight = true, Rounds = 15,
        },
        new(AimDeviceType.RifleK52, "Rifle K52", DeviceNames.targetDeviceNameGun_K52, "art/device-rifle")
        {
            Steps = "-rifle", ThrowsLight = true, Rounds = 30,
        },
    ];

    /// <summary>Ends the names of the drawings that show how it is connected and calibrated.</summary>
    public string Steps { get; init; } = "";

    /// <summary>A camera sees where it aims: there is nothing to calibrate in it.</summary>
    public bool ThrowsLight { get; init; }

    /// <summary>In its magazine; 0: it is a bow</summary>
    public int Rounds { get; init; }

    public bool IsGun => Rounds > 0;

    /// <summary>A bow with its sensor in the grip.</summary>
    public bool IsSecondModel => Steps == SecondSteps;

    /// <param name="own">null: the player has none yet</param>
    public static ControllerModel? Of(AimDeviceInfo? own) => own is null ? null : Of((AimDeviceType)own.type);

    /// <summary>null: no model of ours</summary>
    public static ControllerModel? Of(AimDeviceType type)
    {
        foreach (var model in All)
            if (model.Type == type)
                return model;
        return null;
    }
}
