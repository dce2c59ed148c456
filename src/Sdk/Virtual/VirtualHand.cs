using System.Numerics;

namespace ArclumeSDK.Virtual;

/// <summary>Holds the controller: follows where it is told to aim, at the pace of a hand, one step a sensor frame.</summary>
internal sealed class VirtualHand
{
    // The gyroscope reads up to 20 degrees a frame; a hand stays well below.
    private const float LargestStepDegrees = 5;

    // Beyond the zenith the aim would flip to the other side.
    private const float SteepestPitchDegrees = 89;

    private Quaternion tumbleStart;
    private int tumbleFrame;
    private int tumbleFramesLeft;
    private int stillFramesLeft;

    public float YawDegrees { get; private set; }
    public float PitchDegrees { get; private set; }
    public Quaternion Pose { get; private set; } = Quaternion.Identity;

    public void AimAt(float yawDegrees, float pitchDegrees)
    {
        YawDegrees = yawDegrees;
        PitchDegrees = Math.Clamp(pitchDegrees, -SteepestPitchDegrees, SteepestPitchDegrees);
    }

    public void HoldStill(int frames)
    {
        stillFramesLeft = frames;
        tumbleFramesLeft = 0;
    }

    public void Tumble(int frames)
    {
        stillFramesLeft = 0;
        tumbleFramesLeft = frames;
        tumbleFrame = 0;
        tumbleStart = Pose;
    }

    public void Step()
    {
        if (stillFramesLeft > 0)
        {
            stillFramesLeft--;
        }
        else if (tumbleFramesLeft > 0)
        {
            tumbleFramesLeft--;
            tumbleFrame++;
            Pose = Quaternion.Normalize(tumbleStart * Euler(1.7f * tumbleFrame, 4.1f * tumbleFrame, 0.9f * tumbleFrame));
        }
        else
        {
            Pose = Towards(Euler(PitchDegrees, YawDegrees, 0));
        }
    }

    internal static Quaternion Euler(float pitchDegrees, float yawDegrees, float rollDegrees)
        => Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(yawDegrees), float.DegreesToRadians(pitchDegrees), float.DegreesToRadians(rollDegrees));

    private Quaternion Towards(Quaternion aim)
    {
        var degrees = MotionFrame.TurnDegrees(Pose, aim).Length();
        return degrees <= LargestStepDegrees ? aim : Quaternion.Slerp(Pose, aim, LargestStepDegrees / degrees);
    }
}
