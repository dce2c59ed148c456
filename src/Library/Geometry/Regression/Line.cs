/*
 * Fits a straight line by least squares: Fit gathers its sums in one pass and stores slope and
 * intercept, which Predict then reads, so Fit has to run first.
 */
namespace Vek;

internal sealed class Line : LinerModel1D
{
    private double yIntercept;
    private double slope;

    public override void Fit(double[] xVals, double[] yVals)
    {
        if (xVals.Length < 2 || xVals.Length != yVals.Length) throw new Exception(WrongData(xVals.Length, yVals.Length));

        double n = xVals.Length, sx = 0, sy = 0, sxy = 0, syy = 0, sxx = 0;
        for (var i = 0; i < xVals.Length; i++)
        {
            var (x, y) = (xVals[i], yVals[i]);
            sx += x;
            sy += y;
            sxy += x * y;
            syy += y * y;
            sxx += x * x;
        }

        var r = (sxy * n - sy * sx) / Math.Sqrt((syy * n - sy * sy) * (sxx * n - sx * sx));
        RSquared = r * r;
        // Points (0, 1) and (2, 5) give (10 - 6) / (4 - 2) = 2, and then 3 - 1 * 2 = 1 as the
        // intercept.
        slope = (sxy - sy * sx / n) / (sxx - sx * sx / n);
        yIntercept = sy / n - sx / n * slope;
    }

    public override double Predict(double x) => slope * x + yIntercept;
}
