using System.Numerics;
using ArclumeSDK.Virtual;

namespace Fletchwise.Bench.Sensing;

/// <summary>Recorded movement of a hand: the controller's frames, the true poses and the frames at which it shot.</summary>
internal sealed class Movement
{
    private const int FrameMilliseconds = 10;
    private const int JoltFrames = 12;

    public required string Name { get; init; }
    public List<byte[]> Frames { get; } = [];
    public List<Quaternion> Poses { get; } = [];
    public HashSet<int> Shots { get; } = [];

    /// <param name="aim">Yaw and pitch in degrees at a time in seconds.</param>
    /// <param name="secondsBetweenShots">0: no shots.</param>
    public static Movement Record(string name, Func<float, Vector2> aim, int minutes, int secondsBetweenShots = 0)
    {
        var movement = new Movement { Name = name };
        var random = new Random(1);
        var pose = Pose(aim(0));
        var sinceShot = JoltFrames;
        for (var i = 0; i < minutes * 6000; i++)
        {
            if (secondsBetweenShots > 0 && i % (secondsBetweenShots * 100) == 250)
            {
                movement.Shots.Add(i);
                sinceShot = 0;
            }

            // The string's blow: some g in every direction, gone after a tenth of a second.
            var force = Math.Max(0, JoltFrames - sinceShot++) / (float)JoltFrames * 4;
            var jolt = new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * force;

            var previous = pose;
            pose = Pose(aim(i * FrameMilliseconds / 1000f));
            var frame = new byte[MotionFrame.Length];
            var clock = TimeSpan.FromMilliseconds((i + 1) * FrameMilliseconds);
            MotionFrame.Write(frame, clock, previous, pose, FrameMilliseconds, jolt);
            movement.Frames.Add(frame);
            movement.Poses.Add(pose);
        }
        return movement;
    }

    private static Quaternion Pose(Vector2 degrees)
        => Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Y), 0);
}
