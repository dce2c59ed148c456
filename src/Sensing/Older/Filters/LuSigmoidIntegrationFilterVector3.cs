/*
 * Moves the estimate straight towards the measurement, by the sigmoid step for their distance
 * raised to index.
 */
using System.Numerics;

namespace LuTirn;

/// <inheritdoc cref="LuSigmoidIntegrationFilter"/>
public sealed class LuSigmoidIntegrationFilterVector3(float noise, float index) : StepFilter<Vector3>
{
    private readonly LuSigmoidIntegrationFilter sigmoid = new(noise);

    /// <summary>
    /// An estimate shorter than 1e-5 counts as unset, so the measurement replaces it whole.
    /// </summary>
    protected override bool IsUnset(Vector3 value) => value.IsZero();

    protected override Vector3 Next(Vector3 value, Vector3 measuredValue)
    {
        var way = measuredValue - value;
        return value + way.Direction() * (float)Math.Pow(sigmoid.Step(way.Length()), index);
    }
}
