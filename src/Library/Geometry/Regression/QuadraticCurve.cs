/*
 * Fits a parabola by least squares. Fit sums powers of x and their products with y, then solves
 * three equations for a, b and c. RSquared comes last because it calls Predict, which reads those
 * three fields; callers likewise need Fit before Predict.
 */
namespace Vek;

internal sealed class QuadraticCurve : LinerModel1D
{
    // The factors of x squared, of x and of 1.
    private double a;
    private double b;
    private double c;

    public override void Fit(double[] xVals, double[] yVals)
    {
        // Three unknown factors need at least three points.
        if (xVals.Length < 3 || xVals.Length != yVals.Length)
            throw new InvalidOperationException(WrongData(xVals.Length, yVals.Length));

        double n = xVals.Length, sx4 = 0, sx3 = 0, sx2 = 0, sx = 0, sx2y = 0, sxy = 0, sy = 0;
        for (var i = 0; i < xVals.Length; i++)
        {
            var (x, y) = (xVals[i], yVals[i]);
            sx4 += Math.Pow(x, 4);
            sx3 += Math.Pow(x, 3);
            sx2 += Math.Pow(x, 2);
            sx += x;
            sx2y += Math.Pow(x, 2) * y;
            sxy += x * y;
            sy += y;
        }

        // Cramer's rule for the normal equations.
        var determinant = Determinant(sx2 * n - sx * sx, sx3 * n - sx2 * sx, sx3 * sx - sx2 * sx2);
        // Written out because the sums with y replace the first column here, while Determinant has
        // sx4, sx3 and sx2 fixed there.
        a = (sx2y * (sx2 * n - sx * sx) - sxy * (sx3 * n - sx2 * sx) + sy * (sx3 * sx - sx2 * sx2)) / determinant;
        b = Determinant(sxy * n - sx * sy, sx2y * n - sx2 * sy, sx * sx2y - sx2 * sxy) / determinant;
        c = Determinant(sx2 * sy - sx * sxy, sx3 * sy - sx * sx2y, sx3 * sxy - sx2 * sx2y) / determinant;

        double error = 0, spread = 0, mean = sy / n;
        for (var i = 0; i < xVals.Length; i++)
        {
            error += Math.Pow(yVals[i] - Predict(xVals[i]), 2);
            spread += Math.Pow(yVals[i] - mean, 2);
        }
        // An exact fit has no error and gives 1; a curve no better than the mean gives 0.
        RSquared = 1 - error / spread;

        double Determinant(double minor1, double minor2, double minor3) => sx4 * minor1 - sx3 * minor2 + sx2 * minor3;
    }

    public override double Predict(double x) => a * Math.Pow(x, 2) + b * x + c;
}
