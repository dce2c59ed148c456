/*
 * Turns the estimate towards the measured rotation by a share of the angle between them: the
 * sigmoid step for that angle in degrees, raised to index and cut to 0 to 1.
 */
using System.Numerics;

namespace LuTirn;

/// <inheritdoc cref="LuSigmoidIntegrationFilter"/>
public sealed class LuSigmoidIntegrationFilterQuaternion(float noise, float index) : StepFilter<Quaternion>
{
    // Below a tenth of a degree the arccosine of single precision knows no difference.
    private const float SameCosine = 0.999999f;

    private readonly LuSigmoidIntegrationFilter sigmoid = new(noise);

    protected override bool IsUnset(Quaternion value) => value == default;

    protected override Quaternion Next(Quaternion value, Quaternion measuredValue)
    {
        // A quaternion and its negative are the same rotation, hence the absolute value; rounding
        // can lift it above 1, where Acos gives NaN.
        var cosine = Math.Min(Math.Abs(Quaternion.Dot(value, measuredValue)), 1);
        var degrees = cosine > SameCosine ? 0 : 2 * double.RadiansToDegrees(Math.Acos(cosine));
        var share = Math.Pow(sigmoid.Step(degrees), index);
        return Quaternion.Slerp(value, measuredValue, (float)Math.Clamp(share, 0, 1));
    }
}
