using Lu.Geometry;

namespace Lu._9Axis;

/// <summary>A calibrater that keeps its last fit when a new one fails, and says nothing.</summary>
public sealed class MagnetometerAutoCalibrater(int MaxCount, int FitThreshold, int FitCountLeft, Func<long>? clock = null)
    : IMU.MagnetometerAutoCalibrater(0.001, MaxCount, FitThreshold, FitCountLeft, clock)
{
    protected override bool KeepsFitAfterFailure => true;

    protected override IMU.EllipsoidFitting? FitTo(IEnumerable<Vector<double>> readings) => _9Axis.EllipsoidFitting.Fit(readings);

    protected override void Log(string text, int line) { }
}
