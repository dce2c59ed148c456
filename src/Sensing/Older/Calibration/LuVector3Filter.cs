using System.Numerics;
using LuTirn;

namespace LuProject;

/// <summary>Smooths a sensor's vectors; the first one passes as it is.</summary>
public sealed class LuVector3Filter
{
    private const float Noise = 10;

    private Vector3 state;
    private float variance = 1;

    public Vector3 Update(Vector3 v)
    {
        if (state.IsZero()) return state = v;

        state += (v - state) / (variance + Noise + 1);
        variance = (variance + Noise) / (variance + Noise + 1);
        return state;
    }
}
