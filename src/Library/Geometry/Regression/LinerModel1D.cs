namespace Vek;

/// <summary>A curve that follows one value over another.</summary>
internal abstract class LinerModel1D
{
    /// <summary>How much of the values' spread the curve explains; 1 is all of it.</summary>
    public double RSquared { get; protected set; }

    public abstract void Fit(double[] xVals, double[] yVals);

    public abstract double Predict(double x);

    public static string WrongData(int xCount, int yCount)
        => $"[LinearRegression1D] Wrong Data, xVals.Length is {xCount}, yVals.Length is {yCount}";
}
