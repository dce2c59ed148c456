using System.Numerics;

namespace Lu6DOF;

/// <summary>One sample of a controller without a magnetometer.</summary>
/// <param name="Acc">in g</param>
/// <param name="Gryo">how far it turned since the sample before, in degrees about its axes</param>
public readonly record struct SixData(Vector3 Acc, Vector3 Gryo, int Min, int Sec, float Millis);
