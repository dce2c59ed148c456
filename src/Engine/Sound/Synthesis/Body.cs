/*
 * Models struck things as sums of dying sines. Each material method hands its ratios and loss to
 * Make, which returns one mode for each ratio. Ring then runs the input through a resonator for
 * each mode and sums them in a new signal of the length asked for, leaving the input unchanged.
 */
namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Things that ring when they are struck. Ratios are those of the physical shapes; higher modes die sooner.</summary>
public static class Body
{
    public static Mode[] Wood(double hz, double fall) => Make(hz, fall, 1.4, 1, 2.76, 5.40, 8.93);

    public static Mode[] Metal(double hz, double fall) => Make(hz, fall, 0.25, 1, 1.51, 2.32, 2.76, 3.87, 5.40, 6.71, 8.93);

    public static Mode[] Glass(double hz, double fall) => Make(hz, fall, 0.5, 1, 2.32, 4.25, 6.63, 9.38);

    public static Mode[] Skin(double hz, double fall) => Make(hz, fall, 0.8, 1, 1.59, 2.14, 2.30, 2.65, 2.92);

    /// <summary>Sends a knock or a shake through a body: one resonance for each mode.</summary>
    public static Signal Ring(this Signal signal, double seconds, params Mode[] modes)
    {
        float[] input = signal.Samples, output = new float[Signal.Length(seconds)];
        foreach (var mode in modes)
        {
            if (mode.Hz >= 0.45 * Signal.Rate) continue;
            var turn = 2 * Math.PI * mode.Hz / Signal.Rate;
            // After Fall seconds the ring is down to 0.001, which is 60 dB.
            var radius = Math.Pow(0.001, 1 / (mode.Fall * Signal.Rate));
            float a1 = (float)(2 * radius * Math.Cos(turn)), a2 = (float)(-radius * radius);
            float gain = (float)(mode.Level * Math.Sin(turn)), last = 0, beforeLast = 0;
            // Past the input, 1.2 falls are enough: the mode is then about 72 dB down.
            var end = Math.Min(output.Length, input.Length + Signal.Length(mode.Fall * 1.2));
            for (var i = 0; i < end; i++)
            {
                var now = a1 * last + a2 * beforeLast + (i < input.Length ? gain * input[i] : 0);
                (beforeLast, last) = (last, now);
                output[i] += now;
            }
        }
        return new Signal(output);
    }

    /// <summary>
    /// At ratio 8.93, wood's loss of 1.4 leaves about 1/12 of the fall, metal's 0.25 about 1/3.
    /// </summary>
    private static Mode[] Make(double hz, double fall, double loss, params double[] ratios)
    {
        var modes = new Mode[ratios.Length];
        for (var i = 0; i < modes.Length; i++)
            modes[i] = new Mode(hz * ratios[i], 1 / (1 + 0.6 * i), fall / (1 + loss * Math.Abs(ratios[i] - 1)));
        return modes;
    }
}
