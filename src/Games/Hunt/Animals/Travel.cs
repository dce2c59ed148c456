using System.Numerics;
using Fletchwise.Engine.Navigation;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>One way after the other, each until the agent is there or can't get any nearer.</summary>
public sealed class Travel(Agent agent, float reachedMeters)
{
    private const float StuckAfterSeconds = 0.1f, StuckMetersPerSecond = 0.05f;

    // A clip that stands still would leave a leg in the air.
    private const float SlowestPace = 0.5f, QuickestPace = 3;

    /// <summary>Since it set out.</summary>
    public float Seconds { get; private set; }

    public bool IsMoving { get; private set; }

    private bool IsThere => Bearings.LevelDistance(agent.NextPosition, agent.Destination) < reachedMeters
        || (Seconds > StuckAfterSeconds && agent.Velocity.Length() < StuckMetersPerSecond);

    public void To(Vector3 place)
    {
        if (!IsMoving) Seconds = 0;
        IsMoving = true;
        agent.Destination = place;
    }

    public void Stop()
    {
        agent.Destination = agent.NextPosition;
        IsMoving = false;
    }

    public void Advance(float seconds)
    {
        if (!IsMoving) return;
        if (IsThere) IsMoving = false;
        else Seconds += seconds;
    }

    /// <summary>How quickly a gait has to play so that no foot slides.</summary>
    /// <param name="strideMeters">the way of one second of it</param>
    public float Pace(float strideMeters) => Pace(agent.Velocity.Length(), strideMeters);

    public static float Pace(float metersPerSecond, float strideMeters)
        => Math.Clamp(metersPerSecond / strideMeters, SlowestPace, QuickestPace);
}
