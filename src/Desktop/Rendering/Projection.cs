using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Left-handed projections with the depth range of OpenGL, -1 to 1; .NET's own map it to 0 to 1.</summary>
internal static class Projection
{
    public static Matrix4x4 Of(Camera camera)
    {
        var (aspect, near, far) = (camera.Aspect, camera.Near, camera.Far);
        if (camera.FlatHeight is { } height) return Orthographic(height * aspect, height, far);

        var scale = 2 / camera.HeightAt(1);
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
