/*
 * Compares vectors with a small tolerance, so that rounding doesn't make equal ones differ.
 */
using System.Numerics;

namespace AdaptUI;

internal static class Nearness
{
    /// <summary>
    /// The square of 0.00001, since squared distances are compared and no root is needed.
    /// </summary>
    private const float SquaredDistance = 1e-10f;

    public static bool IsNear(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < SquaredDistance;

    public static bool IsNear(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SquaredDistance;
}
