using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;

namespace Fletchwise.Menus.Controller;

/// <summary>How a model is called, and what it looks like.</summary>
/// <param name="Steps">ends the names of the drawings that show how it is connected and calibrated</param>
public sealed record ModelLook(string Name, string Picture, string Steps = "", bool IsGun = false)
{
    private const string TavroPicture = "art/device-bow", MelqoraPicture = "art/device-bow-2", SecondSteps = "-2";

    private static readonly Dictionary<AimDeviceType, ModelLook> models = new()
    {
        [AimDeviceType.TAVRO] = new("TAVRO", TavroPicture),
        [AimDeviceType.TAVRO2] = new("TAVRO 2", TavroPicture),
        [AimDeviceType.TAVROPRO] = new("TAVRO Pro", TavroPicture),
        [AimDeviceType.MELQORA] = new("MELQORA", MelqoraPicture, SecondSteps),
        [AimDeviceType.MELQORAPRO] = new("MELQORA Pro", MelqoraPicture, SecondSteps),
        [AimDeviceType.Gun] = new("Pistol K3", "art/device-pistol-2", "-pistol-2", IsGun: true),
        [AimDeviceType.PistolK7] = new("Pistol K7", "art/device-pistol", "-pistol", IsGun: true),
        [AimDeviceType.RifleK52] = new("Rifle K52", "art/device-rifle", "-rifle", IsGun: true),
    };

    /// <summary>A bow with its sensor in the grip.</summary>
    public bool IsSecondModel => Steps == SecondSteps;

    /// <summary>null: he has none yet</summary>
    public static ModelLook? OfPlayer(BluetoothPlayer player)
        => Of((AimDeviceType)(HeldController.RecordOf(player)?.type ?? (int)AimDeviceType.NONE));

    /// <summary>null: no model of ours</summary>
    public static ModelLook? Of(AimDeviceType type) => models.GetValueOrDefault(type);
}
