using System.Numerics;

namespace LuTirn;

/// <summary>The average of the last vectors, the newest with the most weight. Vectors of one length keep it.</summary>
public sealed class LuWeightedAverageFilterVector3
{
    private readonly float[] weights; // oldest first
    private readonly Queue<Vector3> record;

    public LuWeightedAverageFilterVector3(int RecordCount)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(RecordCount, 1);
        record = new(RecordCount);
        weights = new float[RecordCount];
        for (var i = 0; i < RecordCount; i++)
        {
            var (from, to) = ((double)i / RecordCount, (i + 1.0) / RecordCount);
            weights[^(i + 1)] = (float)(QuarterCircleIntegration(to) - QuarterCircleIntegration(from));
        }
    }

    public IReadOnlyList<float> DefiniteIntegration => weights;

    /// <summary>The share of a quarter circle's area that lies before a place on its radius.</summary>
    public static double QuarterCircleIntegration(double to) => (to * Math.Sqrt(1 - to * to) + Math.Asin(to)) * 2 / Math.PI;

    public Vector3 Update(Vector3 Value)
    {
        if (record.Count == weights.Length) record.Dequeue();
        record.Enqueue(Value);
        if (record.Count < weights.Length) return Value;

        var (sum, length, i) = (Vector3.Zero, 0f, 0);
        foreach (var vector in record)
        {
            var weight = weights[i++];
            sum += vector * weight;
            length += vector.Length() * weight;
        }

        return sum.Direction() * length;
    }
}
