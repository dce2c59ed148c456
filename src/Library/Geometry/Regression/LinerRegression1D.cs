using Lu;

namespace Vek;

/// <summary>Follows a point over one variable, each of its components with a curve of its own.</summary>
public sealed class LinerRegression1D
{
    private readonly List<LinerModel1D> Models = [];

    private LinerRegression1D() { }

    /// <summary>How well the curves explain the points, on average; 1 is perfect.</summary>
    public double RSquared => Models.Sum(model => model.RSquared) / Models.Count;

    /// <param name="degree">2 fits a quadratic curve, everything else a line.</param>
    public static LinerRegression1D Fit<T>(int degree, float[] xVals, T[] yVals) where T : IIndexedEnumerable<float>, new()
    {
        var components = (yVals.Length == 0 ? new T() : yVals[0]).Count;
        if (components == 0) throw new InvalidOperationException(LinerModel1D.WrongData(xVals.Length, yVals.Length));

        var variable = Array.ConvertAll(xVals, x => (double)x);
        var regression = new LinerRegression1D();
        for (var component = 0; component < components; component++)
        {
            LinerModel1D model = degree == 2 ? new QuadraticCurve() : new Line();
            model.Fit(variable, Array.ConvertAll(yVals, point => (double)point[component]));
            regression.Models.Add(model);
        }
        return regression;
    }

    public T Predict<T>(float x) where T : IIndexedEnumerable<float>
        => Models.Select(model => (float)model.Predict(x)).To<IEnumerable<float>, T>();
}
