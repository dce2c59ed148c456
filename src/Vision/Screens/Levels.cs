namespace Fletchwise.Vision.Screens;

public static class Levels
{
    /// <summary>Spreads brightnesses, so that each step of them has as many pixels. The darkest stay black.</summary>
    /// <param name="bit">how many steps there are</param>
    /// <returns>false: all of them are black, and stay so</returns>
    public static bool Equalize(Span<float> values, int bit)
    {
        var highest = 0f;
        foreach (var value in values) highest = MathF.Max(highest, value);
        if (highest == 0) return false;

        var last = bit - 1;
        var below = new float[bit]; // how many pixels are brighter than the darkest step, up to this one
        foreach (var value in values) below[(int)(value / highest * last)]++;
        below[0] = 0;
        for (var step = 1; step < bit; step++) below[step] += below[step - 1];
        foreach (ref var value in values) value = below[(int)(value / highest * last)] / below[last];
        return true;
    }
}
