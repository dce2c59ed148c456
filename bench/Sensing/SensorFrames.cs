using System.Numerics;
using ArclumeSDK.Virtual;
using Lu.Bow;
using Lu.Calibration;
using Lu.IMU;

namespace Fletchwise.Bench.Sensing;

/// <summary>What a sensor frame costs from bytes to rotation, and how far the aim is from the hand.</summary>
public static class SensorFrames
{
    private const int SettleFrames = 1100; // until the history is full
    private const int FitReadings = 1000;

    public static void Run()
    {
        Lu.Log.Func = _ => { }; // what it says would stand between the figures
        Movement[] movements =
        [
            Movement.Record("calm aim", t => new Vector2(2 * MathF.Sin(0.5f * t), MathF.Sin(0.7f * t)) + Tremor(t), minutes: 3),
            Movement.Record("quick swings", t => new(Jerk(1.3f * t) * 50, MathF.Sin(2.1f * t) * 15), minutes: 3),
            Movement.Record("shots", Stroll, minutes: 3, secondsBetweenShots: 5),
        ];
        foreach (var movement in movements)
        {
            MeasureCost(movement);
            PrintError(movement);
        }
        MeasureFit();
    }

    private static Vector2 Tremor(float t) => new Vector2(MathF.Sin(50 * t), MathF.Sin(43 * t)) * 0.1f;

    private static float Jerk(float t) => MathF.Tanh(6 * MathF.Sin(t));

    private static Vector2 Stroll(float t) => new(10 * MathF.Sin(0.8f * t), 4 * MathF.Sin(1.1f * t));

    private static void MeasureCost(Movement movement)
    {
        var fusion = NewFusion();
        var next = 0;
        for (; next < SettleFrames; next++) Follow(fusion, movement, next);
        Measure.Loop($"{movement.Name}: a frame to a rotation", steps: 100_000, loop: n =>
        {
            var aim = Quaternion.Identity;
            for (var i = 0; i < n; i++) aim = Follow(fusion, movement, next++ % movement.Frames.Count);
            return aim;
        });
    }

    private static void PrintError(Movement movement)
    {
        var fusion = NewFusion();
        var off = movement.Poses.Select((pose, i) => OffDegrees(Follow(fusion, movement, i), pose)).Skip(SettleFrames).ToArray();
        Console.WriteLine($"{movement.Name}: off by {off.Average():0.000}° on average, {off.Max():0.000}° at most");
    }

    private static void MeasureFit()
    {
        var random = new Random(1);
        double Any() => random.NextDouble() - 0.5;
        var readings = Enumerable.Range(0, FitReadings)
            .Select(_ => new Lu.Geometry.Vector<double>(Any(), Any(), Any()).Normalized * 50)
            .ToArray();
        Measure.Loop($"an ellipsoid fitted to {FitReadings} readings", steps: 400, loop: n =>
        {
            var radii = 0.0;
            for (var i = 0; i < n; i++) radii += EllipsoidFitting.Fit(readings)?.Radius.x ?? 0;
            return radii;
        });
    }

    private static Lu9AxisAfterHarbrookFromDll NewFusion() => new(new(-3, -2, -1), new(-3, -2, -1), new(3, 2, -1))
    {
        Attitude = new AttitudeJson().Parse<_9AxisPreProcessor>(new VirtualController().CalibrationRecord)
            ?? throw new InvalidDataException("The virtual controller has no calibration."),
    };

    private static Quaternion Follow(Lu9AxisAfterHarbrookFromDll fusion, Movement movement, int index)
    {
        ReadOnlySpan<byte> frame = movement.Frames[index];
        var aim = fusion.Update(frame[13..19], frame[7..13], frame[19..25], frame[1], frame[2], frame[3], frame[4]);
        if (movement.Shots.Contains(index)) fusion.OnShot(100, 100, 100000);
        return aim.ToEngineQuaternion();
    }

    private static double OffDegrees(Quaternion aim, Quaternion pose)
    {
        var off = Quaternion.Conjugate(pose) * aim;
        return 2 * double.RadiansToDegrees(Math.Atan2(new Vector3(off.X, off.Y, off.Z).Length(), Math.Abs(off.W)));
    }
}
