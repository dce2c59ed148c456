/*
 * Times the library's vectors, quaternions, conversions, running means and matrices, many of them
 * beside a plain version of the same work. Most loops feed each result into the next round, so
 * that rounds depend on one another, and all return their result so that the work has a use. The
 * matrix loops at the end share one picture, and the one that changes it comes last.
 */
using Lu;
using Lu.Geometry;
using Lu.Num;

namespace Fletchwise.Bench;

/// <summary>The general library's arithmetic, next to the same written by hand.</summary>
public static class LibraryMaths
{
    /// <summary>
    /// The yardstick for Vector&lt;double&gt;: three doubles with no more than the operators that
    /// the loops need.
    /// </summary>
    private readonly record struct Plain(double X, double Y, double Z)
    {
        public static Plain operator +(Plain a, Plain b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
        public static Plain operator *(Plain a, double b) => new(a.X * b, a.Y * b, a.Z * b);
        public double Length => Math.Sqrt(X * X + Y * Y + Z * Z);
    }

    public static void Run()
    {
        Measure.Loop("3 doubles added, by hand", n =>
        {
            var (sum, step) = (new Plain(0, 0, 0), new Plain(1, 2, 3));
            for (var i = 0; i < n; i++) sum += step;
            return sum;
        });
        Measure.Loop("Vector<double> added", n =>
        {
            var (sum, step) = (Vector<double>.Zero, new Vector<double>(1, 2, 3));
            for (var i = 0; i < n; i++) sum += step;
            return sum;
        });
        Measure.Loop("3 doubles brought to length 1, by hand", n =>
        {
            var v = new Plain(1, 2, 3);
            // From the second round on the length is already about 1, but root, division and
            // product are still worked out each time.
            for (var i = 0; i < n; i++) v *= 1 / v.Length;
            return v;
        });
        Measure.Loop("Vector<double> brought to length 1", n =>
        {
            var v = new Vector<double>(1, 2, 3);
            for (var i = 0; i < n; i++) v *= 1 / v.Length;
            return v;
        });
        Measure.Loop("Vector<double>.Rotated", n =>
        {
            var v = Vector<double>.Forward;
            // The turned vector goes into the next turn, so no round can be left out.
            for (var i = 0; i < n; i++) v = v.Rotated(Vector<double>.Up, 1);
            return v;
        });
        Measure.Loop("Quaternion product", n =>
        {
            var (turned, step) = (Quaternion.Identity, Quaternion.Euler(new(1, 2, 3)));
            for (var i = 0; i < n; i++) turned *= step;
            return turned;
        });
        Measure.Loop("Quaternion.SLerp", n =>
        {
            var (turned, goal) = (Quaternion.Identity, Quaternion.Euler(new(80, 20, 30)));
            // So small a part that the goal stays away for long: after 10,000 rounds about 37 % of
            // the way is still left.
            for (var i = 0; i < n; i++) turned = Quaternion.SLerp(turned, goal, 0.0001f);
            return turned;
        });
        Measure.Loop("Quaternion turns a vector", n =>
        {
            // In float, unlike the vectors above, so its time is not to be set beside theirs.
            var (v, step) = (Vector<float>.Forward, Quaternion.Euler(new(1, 2, 3)));
            for (var i = 0; i < n; i++) v = step * v;
            return v;
        });
        Measure.Loop("Quaternion.FormQuaternion of two directions", n =>
        {
            var turned = Quaternion.Identity;
            // The i in the last direction makes each round's input different; with constants alone
            // every round would ask the same.
            for (var i = 0; i < n; i++)
                turned = Quaternion.FormQuaternion(new(0, -1, 0), new(0, 0, 1), new(0.1f, -0.9f, 0), new(0, 0.1f, i), 0.1f);
            return turned;
        });
        Measure.Loop("int to double, by hand", n =>
        {
            var sum = 0.0;
            for (var i = 0; i < n; i++) sum += i;
            return sum;
        });
        Measure.Loop("int to double", n =>
        {
            var sum = 0.0;
            // The same sum as by hand, so the difference between the two is the price of the
            // generic conversion.
            for (var i = 0; i < n; i++) sum += i.To<int, double>();
            return sum;
        });
        Measure.Loop("running mean of doubles, by hand", n =>
        {
            var mean = 0.0;
            // Moves the mean by the new value's share: for 0, 1, 2 it goes 0, then 0 + 1 * 1/2 =
            // 0.5, then 0.5 + 1.5 * 1/3 = 1. No sum is kept that could grow large.
            for (var i = 0; i < n; i++) mean += (i - mean) * (1.0 / (i + 1));
            return mean;
        });
        Measure.Loop("MeanMaintainer<double>.Add", n =>
        {
            var mean = new MeanMaintainer<double>();
            for (var i = 0; i < n; i++) mean.Add(i);
            return mean.Mean;
        });
        Measure.Loop("running mean of 3 doubles, by hand", n =>
        {
            var (mean, value) = (new Plain(0, 0, 0), new Plain(1, 2, 3));
            // Plain has no minus, so the mean is added times -1. As the value stays the same, the
            // mean is (1, 2, 3) from the first round on, up to rounding.
            for (var i = 0; i < n; i++) mean += (value + mean * -1) * (1.0 / (i + 1));
            return mean;
        });
        Measure.Loop("MeanMaintainer<Vector<double>>.Add", n =>
        {
            var (mean, value) = (new MeanMaintainer<Vector<double>>(), new Vector<double>(1, 2, 3));
            for (var i = 0; i < n; i++) mean.Add(value);
            return mean.Mean;
        });

        // Made outside the loops, so that its making is not timed.
        var picture = new Matrix(new(1280, 720), 0.5f, true);
        Measure.Loop("1280 x 720 cells, by hand", n =>
        {
            // The cells are fetched once and lie row after row: x = 3, y = 4 is cell 3 + 4 * 1280
            // = 5123. One round visits 921,600 of them, hence only 40 steps.
            var (sum, cells) = (0f, picture.Element);
            for (var i = 0; i < n; i++)
                for (var y = 0; y < 720; y++)
                    for (var x = 0; x < 1280; x++)
                        sum += cells[x + y * 1280];
            return sum;
        }, 40);
        Measure.Loop("Matrix of 1280 x 720, walked by index", n =>
        {
            // Unlike the loop by hand, this asks the matrix for its size at each test and goes
            // through the indexer for each cell.
            var sum = 0f;
            for (var i = 0; i < n; i++)
                for (var y = 0; y < picture.Size.y; y++)
                    for (var x = 0; x < picture.Size.x; x++)
                        sum += picture[x, y];
            return sum;
        }, 40);
        Measure.Loop("Matrix of 1280 x 720, enumerated", n =>
        {
            var sum = 0f;
            for (var i = 0; i < n; i++)
                foreach (var (_, value) in picture) sum += value;
            return sum;
        }, 40);
        Measure.Loop("Matrix of 1280 x 720, contrast stretched", n =>
        {
            // One cell is set to 0 before the rounds. This writes into the shared picture, so a
            // loop placed after this one would no longer read the same cells as those above.
            picture[3, 4] = 0;
            for (var i = 0; i < n; i++) picture.Map(0, 1, 0);
            return picture;
        }, 40);
    }
}
