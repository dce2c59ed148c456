/*
 * Checks how a camera turns points in the world into places in the picture and back, with
 * perspective and without. The screen's size sets the picture's shape, and the answers must follow
 * a turned parent without a step of the stage.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class CameraTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// At distance 10 the upper edge is 10 x tan 30° = 5.774 up, and the right edge 16/9 of that,
    /// 10.264.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.5f, 0.5f)]
    [InlineData(0, 5.774f, 0.5f, 1)]
    [InlineData(10.264f, 0, 1, 0.5f)]
    public void PointsFindTheirPlaceInThePictureAndBack(float x, float y, float across, float up)
    {
        stage.Screen.Resize(1920, 1080);
        var camera = new GameObject().Add<Camera>();
        var point = new Vector3(x, y, 10);

        var seen = camera.ToViewport(point);
        Assert.Equal(across, seen.X, 3);
        Assert.Equal(up, seen.Y, 3);
        Assert.Equal(10, seen.Z, 3);
        Assert.True(Vector3.Distance(point, camera.ToWorld(camera.ToScreen(point))) < 0.01f);
    }

    [Fact]
    public void WithoutPerspectiveDistanceMakesNothingSmaller()
    {
        stage.Screen.Resize(1000, 500);
        var camera = new GameObject { At = new Vector3(0, 0, 5) }.Add<Camera>();
        // The picture shows 10 units in height and, being twice as wide, 20 across: x = 5 lies at
        // 0.5 + 5/20 = 0.75. The third number is the depth from the camera at z = 5.
        camera.FlatHeight = 10;

        Assert.Equal(new Vector3(0.75f, 1, 1), camera.ToViewport(new Vector3(5, 5, 6)));
        Assert.Equal(new Vector3(0.75f, 1, 90), camera.ToViewport(new Vector3(5, 5, 95)));
        Assert.Equal(new Ray(new Vector3(5, 5, 5), Vector3.UnitZ), camera.RayThrough(new Vector2(750, 500)));
    }

    [Fact]
    public void ATurnOfTheCarrierShowsWithinTheSameCall()
    {
        var carrier = new GameObject();
        // A scale of zero must not spoil the direction of the ray.
        var camera = new GameObject { Scaled = Vector3.Zero }.Add<Camera>();
        camera.Transform.SetParent(carrier.Transform);

        carrier.Transform.LocalEuler = new Vector3(0, 90, 0);
        Assert.True(camera.RayThrough(new Vector2(640, 360)).Direction.IsSame(Vector3.UnitX));
        carrier.Transform.LocalEuler = Vector3.Zero;
        Assert.True(camera.RayThrough(new Vector2(640, 360)).Direction.IsSame(Vector3.UnitZ));
    }
}
