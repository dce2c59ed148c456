using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>What a break lays bare.</summary>
/// <param name="Rind">under the skin; null: the flesh goes up to it</param>
/// <param name="Seeds">null: there are none</param>
/// <param name="Thin">how much of the light comes through, from 0 to 1</param>
public readonly record struct Inside(Tint Flesh, Tint? Rind = null, Tint? Seeds = null, float Thin = 0)
{
    public static implicit operator Inside(Tint flesh) => new(flesh);
}
