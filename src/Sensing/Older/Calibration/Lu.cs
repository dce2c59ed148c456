using System.Numerics;
using Lu.Bow;
using LuQuaternion = Lu.Geometry.Quaternion;
using LuVector = Lu.Geometry.Vector<float>;

namespace LuProject;

/// <summary>Attitudes from measured directions, in the engine's types.</summary>
public static class Lu
{
    /// <summary>Carries two measured directions onto the same two of the reference frame.</summary>
    /// <param name="rate">0 trusts the first, 1 the second.</param>
    public static Quaternion FormQuaternion(
        Vector3 Direction1InIdentity, Vector3 Direction2InIdentity,
        Vector3 Direction1InQuaternion, Vector3 Direction2InQuaternion, float rate)
        => LuQuaternion.FormQuaternion(
            Of(Direction1InIdentity), Of(Direction2InIdentity), Of(Direction1InQuaternion), Of(Direction2InQuaternion),
            Math.Clamp(rate, 0, 1)).ToEngineQuaternion();

    /// <summary>Turns an attitude part of the way so that a measured direction moves towards its reference.</summary>
    public static Quaternion FormQuaternion(Quaternion original, Vector3 DirectionIdentity, Vector3 Direction1New, float rate)
        => LuQuaternion.FormQuaternion(original.ToLuQuaternion(), Of(DirectionIdentity), Of(Direction1New), rate)
            .ToEngineQuaternion();

    private static LuVector Of(Vector3 v) => new(v.X, v.Y, v.Z);
}
