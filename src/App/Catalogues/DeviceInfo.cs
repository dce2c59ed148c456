using System.Text.Json.Serialization;

namespace Fletchwise.App.Catalogues;

/// <summary>A bow or an arrow that the player owns.</summary>
public sealed class DeviceInfo
{
    public int id;
    public bool inuse;

    /// <summary>null: not looked up yet, or no longer offered</summary>
    [JsonIgnore] public DeviceConfig? config;
}
