/*
 * Draws magnetometer readings as dots, with three rings of dots for the ellipsoid, and looks at
 * them through three flat cameras along the axes. OnCreated makes the cameras, so setCameraPos and
 * setCameraSize may be called only after it. The other setters just store what Fill draws later.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>What the magnetometer reads, as points of the world, and the ellipsoid that was found in them.</summary>
public sealed class Ellipse : Billboard
{
    private const float PointMeters = 0.02f, RingShare = 0.006f, CameraMeters = 10, CameraShare = 0.75f;
    private const int RingPoints = 72;

    private static readonly Tint pointColor = new(255, 235, 4), ringColor = new(255, 255, 255, 90);

    private readonly List<Vector3> points = [];
    private readonly Transform[] cameras = new Transform[3]; // on the x, the y and the z axis
    private Vector3 radius, center;

    public int Count => points.Count;

    public void setEllipseLocalScaleAndCenter(Vector3 radius, Vector3 center) => (this.radius, this.center) = (radius, center);

    public void setCameraPos(Vector3 center)
    {
        cameras[0].Position = center - Vector3.UnitX * CameraMeters;
        cameras[1].Position = center + Vector3.UnitY * CameraMeters;
        cameras[2].Position = center - Vector3.UnitZ * CameraMeters;
    }

    /// <summary>
    /// Each camera gets the two extents across its own line of sight, and the larger one counts. A
    /// size of (2, 1, 1) gives camera 0 a FlatHeight of 1.5 and the two others 3.
    /// </summary>
    public void setCameraSize(Vector3 size)
    {
        See(0, size.Y, size.Z);
        See(1, size.X, size.Z);
        See(2, size.X, size.Y);
    }

    public void AddAndUpdatePointArray(Vector3 p) => points.Add(p);

    /// <summary>
    /// Only the points go: the rings stay until another radius is set.
    /// </summary>
    public void ClearAndUpdatePointArray() => points.Clear();

    public override void Fill(QuadList quads, in Eye eye)
    {
        foreach (var point in points) quads.Add(eye, point, PointMeters / 2, 0, QuadShape.Plain, pointColor);
        // The radius is zero until an ellipsoid is set, and then there are no rings to draw.
        if (radius == Vector3.Zero) return;
        for (var i = 0; i < RingPoints; i++)
        {
            // 72 points lie 5 degrees apart. At i = 18 the sine is 1 and the cosine 0, so the
            // first ring has its dot at the center plus radius.Y along y.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingPoints);
            Dot(quads, eye, new(0, sin, cos));
            Dot(quads, eye, new(sin, 0, cos));
            Dot(quads, eye, new(sin, cos, 0));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Vector3[] ways = [new(0, 90, 0), new(90, 0, 0), Vector3.Zero];
        for (var i = 0; i < cameras.Length; i++)
        {
            var camera = new GameObject($"Camera{i}")
            {
                With =
                [
                    new Camera
                    {
                        // The views stand side by side, a third of the width each. Far is twice
                        // the distance to the center, so that as much is seen behind it as before
                        // it.
                        FlatHeight = 1, Far = 2 * CameraMeters, Viewport = new(i / 3f, 0.5f, 1 / 3f, 0.5f),
                        Clear = ClearKind.Colour, Depth = i,
                    },
                ],
            };
            cameras[i] = camera.Transform;
            cameras[i].Euler = ways[i];
        }
    }

    // Half the height of a picture is its size.
    private void See(int camera, float a, float b)
        => cameras[camera].GameObject.Need<Camera>().FlatHeight = 2 * CameraShare * MathF.Max(a, b);

    private void Dot(QuadList quads, in Eye eye, Vector3 way)
        => quads.Add(eye, center + way * radius, radius.Length() * RingShare, 0, QuadShape.Plain, ringColor);
}
