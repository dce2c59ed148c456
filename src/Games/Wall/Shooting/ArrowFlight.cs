using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>How an arrow leaves the bow, and how its nose sinks.</summary>
public static class ArrowFlight
{
    // To the sides of the field the nose sinks faster than straight ahead.
    private const float AheadFrom = 260, AheadTo = 290, AheadShare = 1 / 3f;

    /// <summary>The velocity: a hair beside where the arrow points, never more than a degree.</summary>
    public static Vector3 Launch(Quaternion rotation, float speed)
        => Rotation.Euler(rotation.X, rotation.Y).Times(rotation.Times(Vector3.UnitZ)) * speed;

    /// <param name="fall">the speed that gravity has given, upwards</param>
    /// <param name="ahead">the speed along z</param>
    public static float NoseDegreesPerSecond(float fall, float ahead, float yawDegrees)
    {
        // Without gravity straight across the field it is 0 of 0.
        var angle = fall == 0 ? 0 : MathF.Abs(float.RadiansToDegrees(MathF.Atan(fall / ahead)));
        return yawDegrees is > AheadFrom and < AheadTo ? angle * AheadShare : angle;
    }

    /// <summary>Where an arrow is after some time.</summary>
    public static Vector3 At(Vector3 from, Vector3 velocity, float gravity, float seconds)
        => from + velocity * seconds - new Vector3(0, gravity * seconds * seconds / 2, 0);
}
