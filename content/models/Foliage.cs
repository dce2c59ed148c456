using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The two colours of something that grows: deep inside or below, and where the light falls on it.</summary>
public readonly record struct Foliage(Tint Low, Tint High)
{
    public Tint At(float share) => Tint.Mix(Low, High, share);
}
