using System.Numerics;

namespace LuProject;

/// <summary>Tells of readings so strong that something other than the earth must be near.</summary>
internal static class StrongField
{
    private const float StrongestOfEarth = 30;

    public static void Report(Vector3 reading)
    {
        if (reading.Length() > StrongestOfEarth) global::Lu.Lu.Log(reading.ToString());
    }
}
