using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Models;

/// <summary>How animals listen and look round.</summary>
internal static class Attention
{
    /// <summary>Rests on one value after the other and goes over quickly; another start is another ear.</summary>
    /// <param name="time">each whole number is another value</param>
    /// <returns>between -most and most</returns>
    public static float Held(float time, float most)
    {
        var step = MathF.Floor(time);
        float from = Noise.At(step * 7.3f, 4), to = Noise.At((step + 1) * 7.3f, 4);
        return (float.Lerp(from, to, Noise.Step(0.8f, 1, time - step)) * 2 - 1) * most;
    }
}
