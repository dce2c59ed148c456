/*
 * Passes calls on to one Lu9AxisCS and converts its results to the engine's types. Each bridge has
 * its own filter and history, but the zero directions are static and therefore common to all
 * bridges. Reading the gyroscope or the last state throws until a first sample has come through
 * Update_f.
 */
using System.Numerics;

namespace Lu.Bow;

/// <summary>Offers the managed filter under the calls of a native attitude library.</summary>
public sealed class Lu9AxisCSBridge
{
    public Lu9AxisCS Lu9AxisCS { get; } = new();

    public Quaternion Update_f(Vector3 AccOld, Vector3 GyrOld, Vector3 MagOld, long TimeGapOld)
        => Lu9AxisCS.Update(AccOld, GyrOld, MagOld, TimeGapOld);

    public void SetIdentity() => Lu9AxisCS.SetIdentity();

    public Vector3 GetGyrOld_f() => Lu9AxisCS.getLastState().Gyr.ToEngineVector();

    public Lu9Axis.State GetLastState_f()
    {
        var state = Lu9AxisCS.getLastState();
        // A copy in single precision, so it stays as it is when the history reuses the state. A
        // time gap beyond the range of int throws an OverflowException.
        return new()
        {
            TimeGap = checked((int)state.TimeGap),
            Acc = state.Acc.ToEngineVector(),
            AccSmooth = state.AccSmooth.ToEngineVector(),
            AccVariance = (float)state.AccVariance,
            Gyr = state.Gyr.ToEngineVector(),
            Mag = state.Mag.ToEngineVector(),
            MagSmooth = state.MagSmooth.ToEngineVector(),
            Qua = state.Qua.ToEngineQuaternion(),
            QuaSmooth = state.QuaSmooth.ToEngineQuaternion(),
            Variance = (float)state.Variance,
        };
    }

    public Vector3 GetAccIdentity_f() => Lu9AxisCS.AccIdentity;
    public Vector3 GetMagIdentity_f() => Lu9AxisCS.MagIdentity;
    public void SetAccIdentity(Lu9Axis.Vector3D value) => Lu9AxisCS.AccIdentity = value.ToVector3();
    public void SetMagIdentity(Lu9Axis.Vector3D value) => Lu9AxisCS.MagIdentity = value.ToVector3();
}
