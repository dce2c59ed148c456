namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>
/// How loud a signal is to an ear: its loudest 0.4 s in LUFS (ITU-R BS.1770). Shorter sounds count as if silence followed.
/// </summary>
public static class Loudness
{
    private const int Hop = Signal.Rate / 10;

    public static double Of(Signal signal)
    {
        // The standard gives its filters for 48 kHz only; these are the same curves for any rate.
        var k = Math.Tan(Math.PI * 1681.974 / Signal.Rate);
        double top = Math.Pow(10, 3.99984 / 20), middle = Math.Pow(top, 0.4996667);
        double q = 0.7071752, d = 1 + k / q + k * k;
        double b0 = (top + middle * k / q + k * k) / d, b1 = 2 * (k * k - top) / d, b2 = (top - middle * k / q + k * k) / d;
        double a1 = 2 * (k * k - 1) / d, a2 = (1 - k / q + k * k) / d;

        k = Math.Tan(Math.PI * 38.13547 / Signal.Rate);
        q = 0.5003270;
        d = 1 + k / q + k * k;
        double c1 = 2 * (k * k - 1) / d, c2 = (1 - k / q + k * k) / d;

        double x1 = 0, x2 = 0, u1 = 0, u2 = 0, y1 = 0, y2 = 0;
        double energy = 0, last = 0, second = 0, third = 0, loudest = 1e-12;
        var samples = signal.Samples;
        for (int i = 0, inHop = 0; i < samples.Length; i++)
        {
            double x = samples[i];
            var u = b0 * x + b1 * x1 + b2 * x2 - a1 * u1 - a2 * u2; // raises the treble, as a head does
            var y = u - 2 * u1 + u2 - c1 * y1 - c2 * y2; // takes off the rumble
            (x2, x1, u2, u1, y2, y1) = (x1, x, u1, u, y1, y);
            energy += y * y;
            if (++inHop < Hop && i < samples.Length - 1) continue;
            loudest = Math.Max(loudest, third + second + last + energy);
            (third, second, last, energy, inHop) = (second, last, energy, 0, 0);
        }
        return -0.691 + 10 * Math.Log10(loudest / (4 * Hop));
    }
}
