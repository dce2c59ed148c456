namespace Fletchwise.Device.Models;

/// <summary>The models that a player can own, as stored.</summary>
public enum AimDeviceType { NONE = -1, TAVRO, TAVRO2, MELQORA, TAVROPRO, Gun, MELQORAPRO, PistolK7, RifleK52 }
