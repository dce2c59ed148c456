using System.Numerics;

namespace Fletchwise.Engine.Maths;

/// <summary>Chance that a test can repeat: the same seed throws the same numbers on every machine.</summary>
public sealed class Dice(int seed)
{
    private readonly Random random = new(seed);

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="below"/>.</summary>
    public int Whole(int from, int below) => below <= from ? from : random.Next(from, below);

    public float Real(float from, float to) => from + (to - from) * random.NextSingle();

    public float Real() => random.NextSingle();

    public T Pick<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    public Vector3 InUnitSphere()
    {
        while (true)
        {
            var point = new Vector3(Real(-1, 1), Real(-1, 1), Real(-1, 1));
            if (point.LengthSquared() <= 1) return point;
        }
    }

    public Quaternion Turn()
    {
        while (true)
        {
            var q = new Quaternion(Real(-1, 1), Real(-1, 1), Real(-1, 1), Real(-1, 1));
            if (q.LengthSquared() is > 0.01f and <= 1) return Quaternion.Normalize(q);
        }
    }
}
