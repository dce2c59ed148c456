namespace Fletchwise.Engine.Maths;

/// <summary>How a movement spreads over its time: from a share of the time to a share of the way.</summary>
public static class Ease
{
    public static readonly Func<float, float> Linear = t => t;
    public static readonly Func<float, float> OutQuad = t => 1 - (1 - t) * (1 - t);
    public static readonly Func<float, float> OutCubic = t => 1 - (1 - t) * (1 - t) * (1 - t);
    public static readonly Func<float, float> InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Func<float, float> InOutSine = t => (1 - MathF.Cos(t * MathF.PI)) / 2;
}
