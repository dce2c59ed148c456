using Lu.Geometry;
using Lu.Num;

namespace Lu.IMU;

/// <summary>Measures a sensor's noise over a number of readings, on request.</summary>
public sealed class HardwareVariance(int MaxCount)
{
    private List<Vector<double>>? readings; // null: nobody asked

    public void Start() => readings = [];

    /// <summary>The variance on the last reading of a measurement, else zero.</summary>
    public Vector<double> Update(Vector<double> v)
    {
        readings?.Add(v);
        if (readings is null || readings.Count < MaxCount) return Vector<double>.Zero;

        var variance = readings.Variance();
        readings = null;
        return variance;
    }
}
