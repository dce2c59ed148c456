/*
 * Converts a fusion's quaternion to the engine's and passes it on only if it is finite, so a
 * caller has to handle null.
 */
using System.Numerics;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Lu.Bow;
using LuQuaternion = Lu.Geometry.Quaternion;

namespace ArclumeSDK.Attitude;

public static class SoundRotation
{
    /// <summary>null: it is no rotation, and the log says so</summary>
    public static Quaternion? ToSoundRotation(this LuQuaternion q, Log log)
    {
        var rotation = q.ToEngineQuaternion();
        if (rotation.IsFinite()) return rotation;

        // NaN wins over infinity: (NaN, Infinity, 0, 1) is logged as Nan.
        var isNaN = float.IsNaN(rotation.X) || float.IsNaN(rotation.Y) || float.IsNaN(rotation.Z) || float.IsNaN(rotation.W);
        log.Error($"九轴Rotation存在{(isNaN ? "Nan" : "Infinity")}值,double:{q},float:{rotation}");
        return null;
    }
}
