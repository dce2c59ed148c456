using Lu.Geometry;

namespace Lu.IMU;

/// <summary>
/// What a controller does to the earth's field: it shifts and stretches the magnetometer's readings onto an ellipsoid.
/// The map brings them back to a sphere of radius one around the origin.
/// </summary>
public class EllipsoidFitting(Vector<double> Center, double[][]? CorrectMatrix, Vector<double> Radius)
{
    public EllipsoidFitting(IEnumerable<Vector<double>> points)
        : this(Ellipsoid.Fit(points) ?? throw new ArgumentException("The points don't tell an ellipsoid.", nameof(points))) { }

    private EllipsoidFitting(Ellipsoid found) : this(found.Center, found.CorrectMatrix, found.Radius) { }

    public Vector<double> Center { get; private set; } = Center;
    public Vector<double> Radius { get; private set; } = Radius;

    /// <summary>Row by row; without any, every reading maps to zero.</summary>
    public double[][] CorrectMatrixArray { get; set; } = CorrectMatrix ?? [[0, 0, 0], [0, 0, 0], [0, 0, 0]];

    /// <summary>Null: the points don't tell an ellipsoid.</summary>
    public static EllipsoidFitting? Fit(IEnumerable<Vector<double>> points)
        => Ellipsoid.Fit(points) is { } found ? new(found) : null;

    public Vector<double> Map(Vector<double> v)
    {
        var (p, m) = (v - Center, CorrectMatrixArray);
        return new(
            p.x * m[0][0] + p.y * m[1][0] + p.z * m[2][0],
            p.x * m[0][1] + p.y * m[1][1] + p.z * m[2][1],
            p.x * m[0][2] + p.y * m[1][2] + p.z * m[2][2]);
    }

    /// <summary>
    /// How far off the directions may be that it tells. The readings it was made of are not mapped for this: those of a turn
    /// round one axis make it so flat that the map would spread their noise all over the sphere.
    /// </summary>
    /// <param name="variance">of the mapped readings' lengths</param>
    internal double DoubtDegrees(IEnumerable<Vector<double>> readings, double variance)
    {
        var scale = 1 / Math.Max(Radius.x, Math.Max(Radius.y, Radius.z));
        return Ellipsoid.DoubtDegrees(readings.Select(reading => (reading - Center) * scale), variance);
    }
}
