namespace Fletchwise.Engine.Modelling;

/// <summary>Smooth noise that is the same on every run.</summary>
public static class Noise
{
    /// <summary>From 0 to 1. With a period the pattern tiles.</summary>
    public static float At(float x, float y, int period = 1 << 20)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float fx = Ease(x - column), fy = Ease(y - row);
        int left = Wrap(column, period), right = Wrap(column + 1, period), low = Wrap(row, period), high = Wrap(row + 1, period);
        var below = float.Lerp(Hash(left, low), Hash(right, low), fx);
        var above = float.Lerp(Hash(left, high), Hash(right, high), fx);
        return float.Lerp(below, above, fy);
    }

    /// <summary>Several layers of noise, each half as large and half as strong as the one before.</summary>
    public static float Layers(float x, float y, int layers = 4)
    {
        float sum = 0, strength = 0.5f;
        for (var i = 0; i < layers; i++, strength /= 2)
        {
            sum += At(x, y) * strength;
            (x, y) = (x * 2 + 17.3f, y * 2 + 9.1f);
        }
        return sum / (1 - strength * 2);
    }

    /// <summary>Rises softly from 0 at <paramref name="from"/> to 1 at <paramref name="to"/>.</summary>
    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    public static float Ease(float t) => t * t * (3 - 2 * t);

    private static int Wrap(int i, int period) => (i % period + period) % period;

    private static float Hash(int x, int y)
    {
        var h = unchecked((uint)(x * 374761393 + y * 668265263));
        h = unchecked((h ^ h >> 13) * 1274126177);
        return ((h ^ h >> 16) & 0xffff) / 65535f;
    }
}
