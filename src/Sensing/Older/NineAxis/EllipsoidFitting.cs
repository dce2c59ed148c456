/*
 * The base class solves the fit in double precision; both other constructors and Fit then go
 * through the primary constructor, which leaves the correction matrix unrounded.
 */
using Lu.Geometry;

namespace Lu._9Axis;

/// <summary>A fit whose centre and radius are kept in single precision.</summary>
public sealed class EllipsoidFitting(Vector<double> Center, double[][]? CorrectMatrix, Vector<double> Radius)
    : IMU.EllipsoidFitting(Center.To<float>().To<double>(), CorrectMatrix, Radius.To<float>().To<double>())
{
    public EllipsoidFitting(IEnumerable<Vector<double>> points) : this(new IMU.EllipsoidFitting(points)) { }

    private EllipsoidFitting(IMU.EllipsoidFitting fit) : this(fit.Center, fit.CorrectMatrixArray, fit.Radius) { }

    /// <summary>
    /// Gives null where the constructor taking points throws: when they tell no ellipsoid.
    /// </summary>
    public static new EllipsoidFitting? Fit(IEnumerable<Vector<double>> points)
        => IMU.EllipsoidFitting.Fit(points) is { } fit ? new(fit) : null;
}
