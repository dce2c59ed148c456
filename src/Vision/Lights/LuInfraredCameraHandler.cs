using Lu.Geometry2D.Float;

namespace LuInfraredLocate.Vek;

/// <summary>Whoever hands a camera's pictures on: it knows how large they are.</summary>
public interface LuInfraredCameraHandler
{
    Vector CameraSize { get; }

    InfraredSpotSettings InfraredSpotSettings { get; }

    int CameraWidth => (int)CameraSize.x;
    int CameraHeight => (int)CameraSize.y;

    int CoordToIndex(int x, int y) => x + y * CameraWidth;
}
