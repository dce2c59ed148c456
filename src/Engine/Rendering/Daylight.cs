using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>The light of a scene and the ground on which it casts sharp shadows.</summary>
public sealed class Daylight : Component
{
    public Light Light { get; set; } = Light.Day;

    /// <summary>The middle of the shadows; beyond their reach all lies in the sun.</summary>
    public Vector3 ShadowCentre { get; set; } = new(0, 0, 20);

    public float ShadowReachMeters { get; set; } = 30;

    protected internal override void OnCreated() => Stage.Drawn.Daylights.Add(this);

    protected internal override void OnDestroyed() => Stage.Drawn.Daylights.Remove(this);
}
