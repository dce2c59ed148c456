/*
 * Turns unit quaternions into 4x4 matrices and back. ToMatrix writes the rotated unit axes as
 * columns; ToQuaternion takes the size of each component from the diagonal and the signs of X, Y
 * and Z from off-diagonal differences.
 */
using System.Numerics;

namespace LuProject;

/// <summary>Between rotations and transfer matrices, whose columns are the axes and the position.</summary>
public static class Extension
{
    private const int Size = 4;

    /// <summary>
    /// The conjugate is the inverse only for a quaternion of length one.
    /// </summary>
    public static Quaternion Inverse(this Quaternion qua) => Quaternion.Conjugate(qua);

    public static Quaternion ToQuaternion(this MatrixF2D m)
    {
        if (m.Width != Size || m.Height != Size) throw new ArgumentException("Lu FMatrix m is not 4*4 transfer matrix");

        // A quarter turn about z has xx = yy = 0, zz = 1, m[1, 0] = 1 and m[0, 1] = -1, so Z and W
        // both become sqrt(2) / 2 = 0.707.
        var (xx, yy, zz) = (m[0, 0], m[1, 1], m[2, 2]);
        return new(
            Half(1 + xx - yy - zz, m[2, 1] - m[1, 2]),
            Half(1 - xx + yy - zz, m[0, 2] - m[2, 0]),
            Half(1 - xx - yy + zz, m[1, 0] - m[0, 1]),
            Half(1 + xx + yy + zz, 0));
    }

    public static MatrixF2D ToMatrix(Vector3 right, Vector3 up, Vector3 forward, Vector3 position)
    {
        var matrix = MatrixF2D.Identity(Size);
        Vector3[] columns = [right, up, forward, position];
        // The last row stays 0, 0, 0, 1 from the identity.
        for (var x = 0; x < Size; x++)
            for (var y = 0; y < Size - 1; y++) matrix[y, x] = columns[x][y];
        return matrix;
    }

    public static MatrixF2D ToMatrix(this Quaternion q) => ToMatrix(
        Vector3.Transform(Vector3.UnitX, q),
        Vector3.Transform(Vector3.UnitY, q),
        Vector3.Transform(Vector3.UnitZ, q),
        Vector3.Zero);

    /// <summary>
    /// Rounding can push the square just below zero, where the root would be NaN.
    /// </summary>
    private static float Half(float square, float sign) => MathF.Sqrt(Math.Max(0, square)) / 2 * (sign < 0 ? -1 : 1);
}
