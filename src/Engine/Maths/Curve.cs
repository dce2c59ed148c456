/*
 * Finds the two keys around a time and blends their values and slopes; the keys must be given in
 * ascending time.
 */
namespace Fletchwise.Engine.Maths;

/// <summary>A smooth line through keys (cubic Hermite); flat before the first and after the last.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;

        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;

            var (a, b) = (keys[i - 1], keys[i]);
            var width = b.Time - a.Time;
            if (width <= 0) return b.Value;

            // Share of the way between the keys. With level keys (0, 0) and (2, 10), time 0.5
            // gives t = 0.25 and a value of 1.5625.
            var t = (time - a.Time) / width;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * width * a.Tangent
                 + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * width * b.Tangent;
        }

        return keys[^1].Value;
    }
}
