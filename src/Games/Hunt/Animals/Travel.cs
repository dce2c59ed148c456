using System.Numerics;
using Fletchwise.Engine.Navigation;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>One way after the other, each until the agent is there or can't get any nearer.</summary>
public sealed class Travel(Agent agent, float reachedMeters)
{
    private const float StuckAfterSeconds = 0.1f, StuckMetersPerSecond = 0.05f;

    public Agent Agent => agent;

    /// <summary>Since it set out, in seconds.</summary>
    public float movingTime { get; private set; }

    public bool IsMoving { get; private set; }

    private bool IsThere => IsWithin(reachedMeters)
        || (movingTime > StuckAfterSeconds && agent.Velocity.Length() < StuckMetersPerSecond);

    public void To(Vector3 place)
    {
        if (!IsMoving) movingTime = 0;
        IsMoving = true;
        agent.Destination = place;
    }

    public void Stop()
    {
        agent.Destination = agent.NextPosition;
        IsMoving = false;
    }

    /// <returns>whether this has ended the way</returns>
    public bool Advance(float seconds)
    {
        if (!IsMoving) return false;
        IsMoving = !IsThere;
        movingTime += seconds;
        return !IsMoving;
    }

    /// <summary>Whether its goal is so near.</summary>
    public bool IsWithin(float meters) => Bearings.LevelDistance(agent.NextPosition, agent.Destination) < meters;
}
