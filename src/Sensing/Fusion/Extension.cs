using System.Numerics;
using LuQuaternion = Lu.Geometry.Quaternion;
using LuVector = Lu.Geometry.Vector<double>;

namespace Lu.Bow;

/// <summary>Between the library's vectors and rotations and those of the engine; both have the same axes.</summary>
public static class Extension
{
    public static Quaternion ToEngineQuaternion(this LuQuaternion q) => new(q.x, q.y, q.z, q.w);
    public static LuQuaternion ToLuQuaternion(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    public static Vector3 ToEngineVector(this LuVector v) => new((float)v.x, (float)v.y, (float)v.z);
    public static LuVector ToLuVector(this Vector3 v) => new(v.X, v.Y, v.Z);
}
