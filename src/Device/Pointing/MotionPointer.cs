using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Pointing;

/// <summary>Where on the screen the pointer is while the motion of a controller moves it.</summary>
internal sealed class MotionPointer(Clock clock)
{
    private const float FollowShare = 0.264f;

    // A release shakes the bow before the radio tells of the shot.
    private const double SecondsOfRelease = 0.1;

    private readonly WakingPlace waking = new();
    private readonly Queue<(double Seconds, Quaternion Aim, Vector2 Point)> lately = new(); // as long as a release takes
    private Quaternion nowAxisQuat = Quaternion.Identity;
    private Quaternion newAxisQuat = Quaternion.Identity;

    public void TurnTo(Quaternion attitude) => newAxisQuat = attitude;

    public void Wake()
    {
        nowAxisQuat = newAxisQuat;
        LeadOn();
    }

    /// <summary>To what leads on, until the player aims elsewhere.</summary>
    public void LeadOn()
    {
        waking.Wake();
        lately.Clear(); // where it was before is no longer meant
    }

    /// <summary>Once a frame.</summary>
    /// <param name="isBlind">the controller can't tell yet where it points</param>
    /// <returns>in pixels from the lower left corner</returns>
    public Vector2 Follow(Vector2 screen, bool isBlind)
    {
        nowAxisQuat = Rotation.Nlerp(nowAxisQuat, newAxisQuat, FollowShare);
        var point = waking.For(AimedPoint.On(screen, nowAxisQuat), isBlind);
        lately.Enqueue((clock.RealSeconds, nowAxisQuat, point));
        while (clock.RealSeconds - lately.Peek().Seconds > SecondsOfRelease) lately.Dequeue();
        return point;
    }

    /// <summary>Back to what was aimed at when the string was let go.</summary>
    /// <returns>null: since then, the pointer was put somewhere else</returns>
    public Vector2? TakeBackRelease()
    {
        if (!lately.TryPeek(out var before)) return null;
        nowAxisQuat = newAxisQuat = before.Aim;
        return before.Point;
    }
}
