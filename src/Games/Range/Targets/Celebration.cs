using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Range.Targets;

/// <summary>What a good arrow sets off: a golden ring around it, confetti from both sides of the target, and the crowd.</summary>
public sealed class Celebration : Component
{
    private const float Ten = 10;
    private const float SecondsOfJoy = 3.2f, SecondsOfJoyForTen = 5.5f;
    private const float SecondWaveSeconds = 0.45f;

    // Before the paper, towards the eye that came with the arrow: it looks down, and the paper would cut off the ring's top.
    private static readonly Vector3 beforeFace = new(0, 0.09f, -0.29f);

    /// <summary>For all, and one more for a ten.</summary>
    public required GameObject[] Rings { get; init; }

    public required GameObject[] Confetti { get; init; }

    public void Begin(Vector3 hit, float rings)
    {
        var isTen = rings >= Ten;
        foreach (var ring in Rings) ring.Transform.Position = hit + Transform.ToWorldDirection(beforeFace);
        Burst(Rings[0]);
        foreach (var confetti in Confetti) Burst(confetti);
        if (isTen) Start(Again());
        Stage.Find<Crowd>()?.Cheer(isTen ? SecondsOfJoyForTen : SecondsOfJoy);
    }

    private static void Burst(GameObject particles)
    {
        particles.IsSwitchedOn = false;
        particles.IsSwitchedOn = true;
    }

    private IEnumerator<Wait> Again()
    {
        yield return Wait.Seconds(SecondWaveSeconds);
        Burst(Rings[1]);
        foreach (var confetti in Confetti) Burst(confetti);
    }
}
