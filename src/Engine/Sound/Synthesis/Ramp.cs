using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>A value over time: pairs of (second, value) joined by straight lines. A plain number stands still.</summary>
public sealed class Ramp(params double[] secondsAndValues)
{
    public bool IsConstant => secondsAndValues.Length == 2;

    public static implicit operator Ramp(double constant) => new(0, constant);

    public double At(double seconds)
    {
        var points = secondsAndValues;
        if (seconds <= points[0]) return points[1];
        for (var i = 2; i < points.Length; i += 2)
        {
            if (seconds >= points[i]) continue;
            var share = (seconds - points[i - 2]) / (points[i] - points[i - 2]);
            return points[i - 1] + (points[i + 1] - points[i - 1]) * share;
        }
        return points[^1];
    }

    public Ramp Times(double factor)
    {
        var scaled = (double[])secondsAndValues.Clone();
        for (var i = 1; i < scaled.Length; i += 2)
            scaled[i] *= factor;
        return new Ramp(scaled);
    }

    /// <summary>Slow random movement between two values that ends where it began, for loops.</summary>
    public static Ramp Drift(Dice dice, double seconds, double perSecond, double low, double high)
    {
        var steps = Math.Max(2, (int)(seconds * perSecond));
        var points = new double[2 * (steps + 1)];
        for (var i = 0; i <= steps; i++)
        {
            points[2 * i] = seconds * i / steps;
            points[2 * i + 1] = i == steps ? points[1] : dice.Range(low, high);
        }
        return new Ramp(points);
    }
}
