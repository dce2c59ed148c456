using System.Numerics;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Device.Diagnosis;

/// <summary>Thins out the readings that an ellipsoid is looked for in: one for each direction is enough.</summary>
public sealed class PointCorrector(Log log)
{
    private const int correctNeedPointCount = 3600, angleDivisionValueMax = 6;
    private const double angleDivisionValueUpThreshold = 0.9;

    /// <summary>Degrees that count as one direction.</summary>
    public int angleDivisionValue { get; private set; } = 1;

    /// <returns>what is left</returns>
    public List<Vector3> Update(List<Vector3> points, Vector3 center)
    {
        if (points.Count <= correctNeedPointCount) return points;
        var seen = new HashSet<(int, int)>();
        var kept = points.FindAll(point => seen.Add(DirectionOf(point - center)));
        log.Info($"剔除完成：剩余点数：{kept.Count}");
        if (kept.Count > correctNeedPointCount * angleDivisionValueUpThreshold)
        {
            angleDivisionValue = Math.Min(angleDivisionValue + 1, angleDivisionValueMax);
            log.Info($"切割值尝试提升，当前值为{angleDivisionValue}");
        }

        return kept;
    }

    private (int, int) DirectionOf(Vector3 way)
    {
        var pitch = MathF.Atan2(-way.Y, new Vector2(way.X, way.Z).Length());
        var yaw = MathF.Atan2(way.X, way.Z);
        return (Part(pitch), Part(yaw));

        int Part(float radians) => (int)MathF.Floor(float.RadiansToDegrees(radians) / angleDivisionValue);
    }
}
