using Lu.Geometry;

namespace Lu.IMU;

/// <summary>
/// One reading of a controller's sensors along the system's axes: degrees per millisecond, g, a field of length one and
/// the milliseconds since the reading before. The default value is no reading yet.
/// </summary>
public readonly record struct Sample(Vector<double> Gyr, Vector<double> Acc, Vector<double> Mag, double GapMS);
