/*
 * Fits lines and parabolas through four points of the plane over x = 0 to 3 and predicts the point
 * at 4. Bad input must raise an error that names both lengths, whereas points sharing one x yield
 * NaN.
 */
using Lu.Geometry2D.Float;
using Vek;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class RegressionTests
{
    private static readonly Vector[] points = [new(0, 1), new(1, 2), new(1, 5), new(3, 10)];

    [Theory]
    [InlineData(2, 4.75, 17, (86 / 95.0 + 1) / 2)]
    [InlineData(1, 3.5, 12, (81 / 95.0 + 45 / 49.0) / 2)]
    [InlineData(3, 3.5, 12, (81 / 95.0 + 45 / 49.0) / 2)] // everything but 2 is a line
    public void ACurveGoesOnBeyondItsPoints(int degree, float x, float y, double explained)
    {
        var regression = LinerRegression1D.Fit(degree, [0, 1, 2, 3], points);
        Assert.Equal(new Vector(x, y), regression.Predict<Vector>(4));
        Assert.Equal(explained, regression.RSquared, 1e-12);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(1, 3, 2)]
    [InlineData(1, 4, 0)]
    [InlineData(2, 2, 2)]
    [InlineData(2, 4, 0)]
    public void TooFewPointsAreRefused(int degree, int xCount, int pointCount)
    {
        var fault = Assert.ThrowsAny<Exception>(() => LinerRegression1D.Fit(degree, new float[xCount], points[..pointCount]));
        // GetType compares the exact class, so a derived exception would fail for degree 1.
        Assert.Equal(degree == 2 ? typeof(InvalidOperationException) : typeof(Exception), fault.GetType());
        Assert.Equal($"[LinearRegression1D] Wrong Data, xVals.Length is {xCount}, yVals.Length is {pointCount}", fault.Message);
    }

    [Fact]
    public void PointsAboveEachOtherHaveNoCurve()
        => Assert.Equal(double.NaN, LinerRegression1D.Fit(2, [1, 1, 1], points[..3]).RSquared);
}
