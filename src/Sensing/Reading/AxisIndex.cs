using Lu.Geometry;

namespace Lu.IMU;

/// <summary>
/// Which way a sensor is built in: each component names the source axis, counted from one, that it takes; a negative one
/// takes it reversed, zero takes none.
/// </summary>
internal static class AxisIndex
{
    public static Vector<double> Map(this Vector<double> v, Vector<int> index)
        => new(Pick(v, index.x), Pick(v, index.y), Pick(v, index.z));

    public static Vector<int> Or(this Vector<int> index, int x, int y, int z) => index == Vector<int>.Zero ? new(x, y, z) : index;

    private static double Pick(Vector<double> v, int index) => index switch
    {
        0 => 0,
        > 0 => v[index - 1],
        _ => -v[-index - 1],
    };
}
