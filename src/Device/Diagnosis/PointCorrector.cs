using System.Numerics;
using Fletchwise.Engine.Maths;
using LuProject;

namespace Fletchwise.Device.Diagnosis;

/// <summary>
/// Thins out a magnetometer's readings before an ellipsoid is laid through them: where a controller rested, there would be too
/// many. Of those in nearly the same direction the first stays.
/// </summary>
public sealed class PointCorrector(LuMagneticCalibraterEllipsoidFitting MagCalibrater)
{
    private const int correctNeedPointCount = 3600, angleDivisionValueMax = 6;
    private const float angleDivisionValueUpThreshold = 0.9f;

    /// <summary>So many degrees are the same direction.</summary>
    public int angleDivisionValue { get; private set; } = 1;

    public void Update(Vector3 center)
    {
        if (MagCalibrater.records is not { Count: > correctNeedPointCount } readings) return;
        MagCalibrater.records = [.. readings.DistinctBy(reading => DirectionOf(reading - center))];
        Lu.Lu.Log($"剔除完成：剩余点数：{MagCalibrater.records.Count}");
        if (MagCalibrater.records.Count <= correctNeedPointCount * angleDivisionValueUpThreshold) return;
        angleDivisionValue = Math.Min(angleDivisionValue + 1, angleDivisionValueMax);
        Lu.Lu.Log($"切割值尝试提升，当前值为{angleDivisionValue}");
    }

    private (float Pitch, float Yaw) DirectionOf(Vector3 way)
    {
        var turn = Rotation.Look(way).ToEuler() / angleDivisionValue;
        return (MathF.Floor(turn.X), MathF.Floor(turn.Y));
    }
}
