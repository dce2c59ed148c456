using Lu.Geometry;

namespace Fletchwise.Sensing.Tests;

internal static class Sphere
{
    /// <summary>Evenly spread points: a spiral from pole to pole.</summary>
    public static IEnumerable<Vector<double>> Points(Vector<double> center, double radius, int count = 200)
        => Enumerable.Range(0, count).Select(i =>
        {
            var y = 1 - (2 * i + 1.0) / count;
            var (sin, cos) = Math.SinCos(i * 2.399963);
            var around = Math.Sqrt(1 - y * y);
            return center + new Vector<double>(cos * around, y, sin * around) * radius;
        });
}
