/*
 * Collects raw readings while records is not null, then fits an ellipsoid to them when Calibration
 * is set to false. A successful fit stores the centre, the radius and the correction matrix, and
 * Update then maps readings with centre and matrix. A failed fit only logs, so the earlier
 * calibration stays in force. While collecting, and as long as there is no matrix, readings pass
 * unchanged.
 */
using System.Numerics;
using Lu.Bow;
using Lu.IMU;

namespace LuProject;

/// <summary>Calibrates a magnetometer by one ellipsoid through all the readings between start and end.</summary>
public sealed class LuMagneticCalibraterEllipsoidFitting
{
    // Farther from the ellipsoid than this part of its size, a reading was disturbed.
    private const float BadShare = 0.1f;

    public Vector3 _Center;
    public Vector3 _Radius;
    public List<Vector3>? records; // null: not collecting

    private double[][]? correctMatrix; // null: not calibrated

    public LuMagneticCalibraterEllipsoidFitting() { }

    public LuMagneticCalibraterEllipsoidFitting(float[] Center, double[]? CorrectMatrix)
        => (this.Center, this.CorrectMatrix) = (Center, CorrectMatrix);

    public float[] Center { get => [_Center.X, _Center.Y, _Center.Z]; set => _Center = new(value); }
    public float[] Radius { get => [_Radius.X, _Radius.Y, _Radius.Z]; set => _Radius = new(value); }

    /// <summary>Nine values, row by row.</summary>
    public double[]? CorrectMatrix
    {
        get => correctMatrix?.SelectMany(row => row).ToArray();
        // Nine values make three rows of three; null takes the correction away.
        set => correctMatrix = value?.Chunk(3).ToArray();
    }

    /// <summary>The readings that the last fit found far off.</summary>
    public IReadOnlyList<Vector3> BadRecords { get; private set; } = [];

    public bool Calibration
    {
        get => records is not null;
        set
        {
            // Setting true again starts over with an empty list; setting false when nothing was
            // started throws in Fit.
            if (value) records = [];
            else Fit();
        }
    }

    public List<Vector3>? getRecords() => records;

    public float CalibratCompletionPercentage() => 0;

    public Vector3 Update(Vector3 v)
    {
        records?.Add(v);
        return records is null ? Map(v) : v;
    }

    private Vector3 Map(Vector3 v)
    {
        if (correctMatrix is null) return v;
        return new EllipsoidFitting(_Center.ToLuVector(), correctMatrix, Radius: default).Map(v.ToLuVector()).ToEngineVector();
    }

    private void Fit()
    {
        if (records is not { } readings)
            throw new InvalidOperationException("There are no readings to fit. Was the calibration started?");

        // Collecting ends before the fit is known to work, so a failure also needs a new start.
        records = null;
        if (EllipsoidFitting.Fit(readings.Select(reading => reading.ToLuVector())) is not { } fit)
        {
            // The full name is needed because Lu alone means the class LuProject.Lu here.
            global::Lu.Lu.Log("数据错误无法拟合");
            return;
        }

        Report(fit);
        _Center = fit.Center.ToEngineVector();
        _Radius = fit.Radius.ToEngineVector();
        correctMatrix = fit.CorrectMatrixArray;
        // Map reads the fields set just above, so the readings are judged by the new fit. With a
        // mean of 1, a reading mapped to length 1.15 is bad and one mapped to 0.95 is not.
        var mean = readings.Average(reading => Map(reading).Length());
        BadRecords = [.. readings.Where(reading => Math.Abs(Map(reading).Length() - mean) > BadShare * mean)];
        global::Lu.Lu.Log($"BadRecords: {BadRecords.Count}");
    }

    private static void Report(EllipsoidFitting fit)
    {
        var (x, y, z) = (1 / fit.Radius.x, 1 / fit.Radius.y, 1 / fit.Radius.z);
        double[][] scale = [[x, 0, 0], [0, y, 0], [0, 0, z]];
        global::Lu.Lu.Log($"The Ellipsoid center is:{fit.Center}");
        global::Lu.Lu.Log($"The Ellipsoid radii is:{fit.Radius}");
        global::Lu.Lu.Log("The scale matrix is:" + global::Lu.Extension.ToJson(scale));
        global::Lu.Lu.Log("The correct matrix is:" + global::Lu.Extension.ToJson(fit.CorrectMatrixArray));
    }
}
