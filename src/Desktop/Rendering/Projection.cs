using System.Numerics;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Left-handed projections with the depth range of OpenGL, -1 to 1; .NET's own map it to 0 to 1.</summary>
internal static class Projection
{
    public static Matrix4x4 Perspective(float fieldOfViewDegrees, float aspect, float near, float far)
    {
        var scale = 1 / MathF.Tan(float.DegreesToRadians(fieldOfViewDegrees) / 2);
        return new Matrix4x4(
            scale / aspect, 0, 0, 0,
            0, scale, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }

    /// <summary>From pixels of the window, counted from its lower left corner; everything lies at one depth.</summary>
    public static Matrix4x4 Pixels(float width, float height) => new(
        2 / width, 0, 0, 0,
        0, 2 / height, 0, 0,
        0, 0, 0, 0,
        -1, -1, 0, 1);

    public static Matrix4x4 Orthographic(float width, float height, float depth) => new(
        2 / width, 0, 0, 0,
        0, 2 / height, 0, 0,
        0, 0, 2 / depth, 0,
        0, 0, -1, 1);
}
