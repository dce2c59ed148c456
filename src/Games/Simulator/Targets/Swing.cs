/*
 * Sets scale and tilt from two clocks, one since the start and one since the last hit; Begin
 * restarts the second.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Lets a body spring into sight, and swing like a plate on its chain when it was hit.</summary>
public sealed class Swing : Component
{
    private const float GrowSeconds = 0.09f, SmallestShare = 0.55f;
    private const float SwingSeconds = 0.7f, Degrees = 24, SwingsPerSecond = 3.4f, FallPerSecond = 5;

    /// <summary>
    /// Starts as if a swing were over, so a new body grows without swinging.
    /// </summary>
    private float age, sinceHit = SwingSeconds;

    public void Begin() => sinceHit = 0;

    protected override void OnFrame()
    {
        // Tested before the clocks advance, so the last frame still writes full size and no tilt.
        if (age >= GrowSeconds && sinceHit >= SwingSeconds) return;
        (age, sinceHit) = (age + Clock.FrameSeconds, sinceHit + Clock.FrameSeconds);
        Transform.LocalScale = new Vector3(float.Lerp(SmallestShare, 1, Noise.Ease(MathF.Min(age / GrowSeconds, 1))));
        var left = sinceHit < SwingSeconds ? MathF.Exp(-FallPerSecond * sinceHit) : 0;
        // The first peak comes after about 0.07 seconds, at some 17 of the 24 degrees.
        Transform.LocalEuler = new(Degrees * left * MathF.Sin(sinceHit * SwingsPerSecond * MathF.Tau), 0, 0);
    }
}
