using MathNet.Numerics;
using Point = Lu.Geometry.Vector<double>;

namespace Lu.IMU;

using MathNet.Numerics.LinearAlgebra; // in here, so that Matrix means the solver's and not the library's grid

/// <summary>The quadric that lies closest to some points, and the matrix that brings it to a sphere of radius one.</summary>
internal sealed record Ellipsoid(Point Center, Point Radius, double[][] CorrectMatrix)
{
    private const int Coefficients = 9;

    // Exact readings have none, and those of one plane would leave no doubt.
    private const double LeastVariance = 1e-12;

    /// <summary>Null: the points don't tell, as when they all lie in one plane.</summary>
    public static Ellipsoid? Fit(IEnumerable<Point> points)
    {
        var k = Solve(points);
        if (!k.ForAll(double.IsFinite)) return null;

        var squares = Matrix<double>.Build.DenseOfArray(new[,]
        {
            { k[0], k[3], k[4] },
            { k[3], k[1], k[5] },
            { k[4], k[5], k[2] },
        });
        var linear = k.SubVector(6, 3);
        var center = -squares.Solve(linear);
        var shape = squares / (1 - linear * center);
        if (!shape.ForAll(double.IsFinite)) return null;

        try
        {
            var eigen = shape.Evd(Symmetricity.Symmetric);
            var inverseRadius = eigen.EigenValues.Map(value => Math.Sqrt(Math.Abs(value.Real)));
            var axes = eigen.EigenVectors;
            var correct = axes * Matrix<double>.Build.DiagonalOfDiagonalVector(inverseRadius) * axes.Transpose();
            return new(new(center), new(inverseRadius.Select(value => 1 / value)), correct.ToRowArrays());
        }
        catch (NonConvergenceException)
        {
            return null;
        }
    }

    /// <summary>
    /// How far off the directions may be that a fit tells. Readings far from the sphere, or on a small part of it, leave much
    /// doubt; infinite: they tell nothing.
    /// </summary>
    /// <param name="points">around the origin, and no farther from it than about one</param>
    /// <param name="variance">of their distances from the sphere</param>
    public static double DoubtDegrees(IEnumerable<Point> points, double variance)
    {
        var spread = Equations(points).Products.Inverse().Trace();
        return spread > 0 ? double.RadiansToDegrees(2 * Math.Sqrt(Math.Max(LeastVariance, variance) * spread))
            : double.PositiveInfinity;
    }

    // The least-squares solution of: ax² + by² + cz² + 2dxy + 2exz + 2fyz + 2gx + 2hy + 2iz = 1.
    private static Vector<double> Solve(IEnumerable<Point> points)
    {
        var (products, sums) = Equations(points);
        return products.Solve(sums);
    }

    private static (Matrix<double> Products, Vector<double> Sums) Equations(IEnumerable<Point> points)
    {
        var products = new double[Coefficients, Coefficients];
        var sums = new double[Coefficients];
        Span<double> row = stackalloc double[Coefficients];
        foreach (var p in points)
        {
            row[0] = p.x * p.x;
            row[1] = p.y * p.y;
            row[2] = p.z * p.z;
            row[3] = 2 * p.x * p.y;
            row[4] = 2 * p.x * p.z;
            row[5] = 2 * p.y * p.z;
            row[6] = 2 * p.x;
            row[7] = 2 * p.y;
            row[8] = 2 * p.z;
            for (var i = 0; i < Coefficients; i++)
            {
                sums[i] += row[i];
                for (var j = 0; j < Coefficients; j++) products[i, j] += row[i] * row[j];
            }
        }

        return (Matrix<double>.Build.DenseOfArray(products), Vector<double>.Build.Dense(sums));
    }
}
