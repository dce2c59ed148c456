using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Places;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Paper that was shot off: it leaves whoever carried it, and sails down from side to side.</summary>
internal sealed class FallingPaper : Component
{
    private const float FallPerSecond = 0.95f, SwaysPerSecond = 0.9f, SwayMeters = 0.9f, LieSeconds = 2.5f;

    private Vector3 aside;
    private float seconds;

    protected override void OnStarted()
    {
        Transform.SetParent(null);
        aside = Transform.Right;
    }

    protected override void OnFrame()
    {
        if (Transform.Position.Y <= SimulatorPlaces.Floor + 0.02f) return;
        seconds += Clock.FrameSeconds;
        // It hangs in the air at each end of its way, and slides down fast between them.
        var phase = seconds * SwaysPerSecond * MathF.Tau;
        var slide = MathF.Cos(phase);
        var place = Transform.Position + aside * (SwayMeters * SwaysPerSecond * slide * Clock.FrameSeconds * 3)
            - Vector3.UnitY * (FallPerSecond * (0.35f + 1.3f * slide * slide) * Clock.FrameSeconds);
        var turn = Rotation.Look(-Vector3.UnitY, aside) * Rotation.Euler(0, 32 * MathF.Sin(phase), 0);
        Transform.Rotation = Rotation.Slerp(Transform.Rotation, turn, 5 * Clock.FrameSeconds);
        Transform.Position = place;
        if (place.Y > SimulatorPlaces.Floor + 0.02f) return;
        Transform.Position = place with { Y = SimulatorPlaces.Floor + 0.02f };
        Transform.Rotation = Rotation.Look(Vector3.UnitY, aside);
        GameObject.Destroy(LieSeconds);
    }
}
