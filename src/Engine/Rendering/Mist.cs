using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>Thickens the air before the camera on its object. Without it the camera sees the haze of the light.</summary>
public sealed class Mist : Component
{
    public float PerMeter { get; set; }

    /// <summary>Up to here the air is clear.</summary>
    public float FromMeters { get; set; }
}
