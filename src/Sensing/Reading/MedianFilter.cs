using Lu.Num;

namespace Lu.IMU;

/// <summary>Tells whether a value lies near the median of the values before it.</summary>
public sealed class MedianFilter<T> where T : IComparable<T>
{
    private readonly SortedQueue<T> window = new();
    private readonly int maxCount;
    private readonly double thresholdRate;

    public MedianFilter(int MaxCount, double ThresholdRate)
    {
        if (ThresholdRate < 1) throw new ArgumentException("Lu MedianFilter ThresholdRate Cannot Less Than 1");
        maxCount = MaxCount;
        thresholdRate = ThresholdRate;
    }

    /// <summary>False also while the window fills. The value enters it either way.</summary>
    public bool Enqueue(T item)
    {
        window.Enqueue(item);
        var median = window[window.Count / 2];
        if (window.Count <= maxCount) return false;

        window.Dequeue();
        return item.CompareTo(median.Multiply(thresholdRate)) < 0 && item.CompareTo(median.Multiply(1 / thresholdRate)) > 0;
    }
}
