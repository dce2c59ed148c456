using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>Turns and swings a cloth about the rod that it hangs from.</summary>
public sealed class InTheWind : Component
{
    private const float TurnDegrees = 16, SwingDegrees = 3.5f;

    /// <summary>So that no two cloths move alike.</summary>
    public required float Phase { get; init; }

    protected override void OnFrame()
    {
        var time = Clock.GameSeconds + Phase;
        // Two waves that never meet in the same way again look like gusts.
        var gust = (float)(Math.Sin(time * 1.1) + 0.5 * Math.Sin(time * 2.7)) / 1.5f;
        Transform.LocalRotation = Rotation.Euler(new Vector3(0, TurnDegrees * gust, SwingDegrees * (float)Math.Sin(time * 1.7)));
    }
}
