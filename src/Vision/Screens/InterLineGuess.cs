using Lu.Geometry2D.Float;
using Lu.Num;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

/// <summary>
/// Tells a clean edge, which is one large step across the line, from a frame, a shadow or a bright thing, which are several.
/// </summary>
/// <param name="GradientLength">how wide a band across a line is looked at</param>
public sealed class InterLineGuess(IReadOnlyList<Matrix> ScreenLocateMatList, float GradientLength, float MinLineLength)
{
    private const float isLineThreshold = 1, Sure = 400, BetweenRows = 1.5f;

    public bool GuessIsLine(LineIdentified line) => Guess(line) > isLineThreshold;

    public float Guess(LineIdentified line)
    {
        var profile = Profile(ScreenLocateMatList[line.Batch], line.Line);
        if (profile.Count < 4) return Sure;

        var steps = new float[profile.Count - 1];
        for (var i = 0; i < steps.Length; i++) steps[i] = MathF.Abs(profile[i + 1] - profile[i]);
        var runs = Runs(steps, steps.Mean());
        var (sum, largest) = (0f, 0f);
        foreach (var run in runs) (sum, largest) = (sum + run, MathF.Max(largest, run));
        // The largest is the edge itself. What is left should be noise, which comes in two parts, before and after.
        var left = runs.Count >= 3 ? (sum - largest) / (runs.Count - 1) : sum / runs.Count;
        return 1 - MathF.Sqrt(MathF.Max(left, 0)) + (0.015f - 0.002f * Math.Abs(runs.Count - 3));
    }

    /// <summary>How bright it is on the average along the line, from row to row across it.</summary>
    private List<float> Profile(Matrix picture, Line line)
    {
        var (length, every) = (line.Length, MinLineLength / 15);
        var margin = length > 2 * MinLineLength ? 7.5f * every : every;
        var along = (line.B - line.A) / length;
        var across = new Point(-along.y, along.x);
        var profile = new List<float>();
        for (var row = 0f; row < GradientLength; row += BetweenRows)
        {
            var start = line.A + across * (row - GradientLength / 2);
            var (sum, count) = (0f, 0);
            for (var way = margin; way <= length - margin; way += every, count++)
            {
                var point = start + along * way;
                sum += picture[(int)point.x, (int)point.y];
            }
            if (count > 0) profile.Add(sum / count);
        }
        return profile;
    }

    /// <summary>The mean square of each row of steps that are all above the mean, or all not.</summary>
    private static List<float> Runs(float[] steps, float mean)
    {
        var runs = new List<float>();
        for (var start = 0; start < steps.Length;)
        {
            var (end, squares) = (start, 0f);
            for (; end < steps.Length && steps[end] > mean == steps[start] > mean; end++) squares += steps[end] * steps[end];
            runs.Add(squares / (end - start));
            start = end;
        }
        return runs;
    }
}
