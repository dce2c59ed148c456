using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>The lie and colours of open land.</summary>
internal static class Meadow
{
    /// <summary>Hills, and mountains behind them, by the distance from where the level ground ends.</summary>
    public static float Hills(float x, float z, float outside, float mountains) =>
        Noise.Step(20, 130, outside) * (Noise.Layers(x * 0.012f + 5, z * 0.012f + 2, 3) * 14 - 3)
        + Noise.Step(mountains, mountains + 350, outside) * Noise.Layers(x * 0.0045f + 8, z * 0.0045f) * 118;

    public static Tint ColorAt(float x, float z, Season season)
    {
        var color = season.Ground.At(Noise.Layers(x * 0.11f, z * 0.11f) * 1.5f - 0.25f);
        color = Tint.Mix(color, season.DryGround, Noise.Step(0.52f, 0.75f, Noise.Layers(x * 0.035f + 40, z * 0.035f)) * 0.6f);
        var patches = 0.45f + 0.55f * Noise.Step(0.40f, 0.55f, Noise.Layers(x * 0.02f, z * 0.02f + 7, 3));
        return Tint.Mix(color, season.FarGround, Noise.Step(70, 240, new Vector2(x, z).Length()) * patches);
    }
}
