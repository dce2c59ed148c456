using System.Text.Json.Serialization;

namespace Fletchwise.App.Catalogues;

/// <summary>A prop in the player's bag.</summary>
public sealed class PropInfo
{
    public int id;
    public int count = 1;

    /// <summary>null: not looked up yet, or no longer offered</summary>
    [JsonIgnore] public PropConfig? config;

    public bool inuse;
}
