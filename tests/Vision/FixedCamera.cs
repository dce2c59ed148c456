/*
 * Stands in for a camera of 320 by 240 whose settings tests may change.
 */
using LuInfraredLocate.Vek;
using Vector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Vision.Tests;

internal sealed class FixedCamera : LuInfraredCameraHandler
{
    public Vector CameraSize { get; } = new(320, 240);
    public InfraredSpotSettings InfraredSpotSettings { get; } = new();
}
