/*
 * Converts degrees to radians in either precision, multiplying by π/180.
 */
namespace Lu.Geometry;

public static class Extension
{
    public static float ToRadian(this float degree) => degree * 0.0174532924f;
    public static double ToRadian(this double degree) => degree * 0.017453292519943295;
}
