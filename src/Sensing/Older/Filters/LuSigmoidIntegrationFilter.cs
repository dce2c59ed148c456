namespace LuTirn;

/// <summary>Ignores small changes and follows large ones at a distance. Zero stands for no value.</summary>
public sealed class LuSigmoidIntegrationFilter(float noise) : StepFilter<float>
{
    // Where the logistic function starts to rise.
    private const double Foot = -5;
    private const double AreaBeforeFoot = 0.0067153485;

    // Beyond, the exponential function overflows and the logarithm of it is the number itself.
    private const double LargestExponent = 700;

    private readonly double band = Math.Abs(noise) / 10;

    /// <summary>The area under the logistic function from its foot to a place.</summary>
    public static double SigmoidIntegration(double to)
        => (to > LargestExponent ? to : Math.Log(1 + Math.Exp(to))) - AreaBeforeFoot;

    internal double Step(double distance) => band * SigmoidIntegration(distance / band + Foot);

    protected override bool IsUnset(float value) => value == 0;

    protected override float Next(float value, float measuredValue)
        => value + MathF.CopySign((float)Step(Math.Abs(measuredValue - value)), measuredValue - value);
}
