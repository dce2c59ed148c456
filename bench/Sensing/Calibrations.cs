using System.Numerics;
using Lu.Bow;
using Lu.IMU;

namespace Fletchwise.Bench.Sensing;

/// <summary>
/// How long a controller is turned until its magnetometer is calibrated, and how far off it sees north: then, after a minute of
/// play, and once it has lain beside a loudspeaker.
/// </summary>
public static class Calibrations
{
    private const int Players = 20;
    private const int MostFrames = 2000; // as long as the guide waits
    private const int FramesInHand = 300; // he links it, and lays it down
    private const int FramesToBegin = 3000; // it lies there until he has read what to do
    private const int FramesToStop = 60; // nobody stops at once
    private const int FramesPerReading = 1; // a slow sensor tells the same several times
    private const int FramesOfPlay = 6000;
    private const int FramesBesideLoudspeaker = 2000;
    private const float BentBy = 0.2f;
    private const int Directions = 100;
    private const float Field = 50;

    private static readonly (string Name, Func<float, int, Quaternion> Pose)[] ways =
    [
        ("along with the bow in the guide", (t, _) => LikeGuide(t)),
        ("each axis round, 1.5 s each", (t, _) => AxisByAxis(t, 1.5f)),
        ("each axis round, 4 s each", (t, _) => AxisByAxis(t, 4)),
        ("figures of eight", (t, player) => Sway(t + player, 100)),
        ("by the wrist, 60 degrees each way", (t, player) => Sway(t + player, 60)),
        ("by the wrist, 45 degrees each way", (t, player) => Sway(t + player, 45)),
    ];

    public static void Run()
    {
        Lu.Log.Func = _ => { }; // what it says would stand between the figures
        foreach (var isAsked in (bool[])[true, false])
        {
            foreach (var noisePercent in (float[])[0, 0.5f, 1])
            {
                Console.WriteLine($"{(isAsked ? "begun by the guide" : "turned unasked")}, " +
                    $"noise of {noisePercent} % of the field, median / most of {Players} players:");
                foreach (var (name, pose) in ways)
                    Print(name, [.. Enumerable.Range(0, Players).Select(player => Turn(pose, player, noisePercent, isAsked))]);
            }
        }
    }

    private static void Print(string name, Result?[] players)
    {
        var done = players.OfType<Result>().ToArray();
        Console.WriteLine(done.Length == 0 ? $"  {name}: nobody was done" :
            $"  {name}: {Of(player => player.Seconds)} s, {Of(player => player.Off)}° off, " +
            $"after play {Of(player => player.OffAfterPlay)}°, later {Of(player => player.OffLater)}°, " +
            $"{done.Length} were done");

        string Of(Func<Result, double> figure)
        {
            var sorted = done.Select(figure).Order().ToArray();
            return $"{sorted[sorted.Length / 2]:0.0} / {sorted[^1]:0.0}";
        }
    }

    /// <param name="isAsked">The guide begins anew; else what it read on its way to the table counts, too.</param>
    /// <returns>null: the guide gave up</returns>
    private static Result? Turn(Func<float, int, Quaternion> pose, int player, float noisePercent, bool isAsked)
    {
        var random = new Random(player);
        var toNorth = Vector3.Transform(Vector3.Normalize(new(-1, 2, 0)), Quaternion.CreateFromYawPitchRoll(player, 0, 0));
        var iron = Vector3.Normalize(Any()) * 0.6f * Field;
        var stretch = Vector3.One + Any() * 0.05f;
        var frame = 0;
        var calibrater = new MagnetometerAutoCalibrater(0.001, 1000, 0, 5, () => 10 * frame);
        var begin = isAsked ? 0 : FramesToBegin;
        var end = 0;
        var reading = new Lu.Geometry.Vector<double>();
        for (; frame < (end == 0 ? begin + MostFrames : end + FramesToStop); frame++)
        {
            var turned = frame < begin ? Sway(Math.Min(frame, FramesInHand) / 100f + player, 60)
                : pose((frame - begin) / 100f, player);
            if (frame % FramesPerReading == 0) reading = Read(Vector3.Transform(toNorth, Quaternion.Conjugate(turned))) + Noise();
            var isDone = calibrater.Update(reading);
            if (isDone && end == 0) end = frame;
        }

        if (end == 0) return null;
        var off = Off();
        for (var last = frame + FramesOfPlay; frame < last; frame++)
            calibrater.Update(Read(Vector3.Transform(toNorth, Quaternion.Conjugate(Sway(frame / 100f, 20)))) + Noise());
        var offAfterPlay = Off();
        var bent = Read(toNorth + Vector3.Normalize(Any()) * BentBy);
        for (var last = frame + FramesBesideLoudspeaker; frame < last; frame++) calibrater.Update(bent + Noise());
        return new((end - begin) / 100.0, off, offAfterPlay, Off());

        double Off() => Enumerable.Range(0, Directions).Select(_ => Vector3.Normalize(Any()))
            .Average(direction => (double)calibrater.Map(Read(direction)).Angle(direction.ToLuVector()));

        Lu.Geometry.Vector<double> Read(Vector3 direction) => (direction * stretch * Field + iron).ToLuVector();

        Lu.Geometry.Vector<double> Noise() => (Any() * (noisePercent / 100 * Field)).ToLuVector();

        Vector3 Any() => new(Normal(), Normal(), Normal());

        float Normal() => MathF.Sqrt(-2 * MathF.Log(1 - random.NextSingle())) * MathF.Cos(MathF.Tau * random.NextSingle());
    }

    private static Quaternion LikeGuide(float t)
        => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(40 * t)) *
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(60 * t));

    private static Quaternion AxisByAxis(float t, float seconds)
    {
        var axis = (int)(t / seconds) % 3;
        var direction = axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
        return Quaternion.CreateFromAxisAngle(direction, MathF.Tau * t / seconds);
    }

    private static Quaternion Sway(float t, float degrees)
    {
        var turn = new Vector3(MathF.Sin(1.6f * t), MathF.Sin(1.3f * t), MathF.Sin(0.9f * t)) * float.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(turn.X, turn.Y, turn.Z);
    }

    private readonly record struct Result(double Seconds, double Off, double OffAfterPlay, double OffLater);
}
