/*
 * Keeps the newest RecordCount samples in a queue and works the variance out afresh at each read
 * of Value. RecordCount must be at least 1, as a full queue drops its oldest sample before the new
 * one is added.
 */
namespace LuProject;

/// <summary>The variance of the last samples.</summary>
public sealed class Variance(int RecordCount)
{
    private readonly Queue<float> window = new(RecordCount);

    /// <summary>Not a number before the first sample.</summary>
    public float Value
    {
        get
        {
            var (sum, squares) = (0.0, 0.0);
            foreach (var sample in window) sum += sample;
            var mean = sum / window.Count;
            foreach (var sample in window) squares += (mean - sample) * (mean - sample);
            // Divides by the full count, not by one less: 1, 2, 3 give 2 / 3.
            return (float)(squares / window.Count);
        }
    }

    public float StandardDeviation => MathF.Sqrt(Value);

    public void Update(float value)
    {
        if (window.Count >= RecordCount) window.Dequeue();
        window.Enqueue(value);
    }
}
