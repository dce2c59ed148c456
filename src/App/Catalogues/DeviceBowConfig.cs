namespace Fletchwise.App.Catalogues;

public sealed record DeviceBowConfig : DeviceConfig
{
    /// <summary>What the string pulls with at full draw.</summary>
    public required int pound { get; init; }
}
