using Fletchwise.Engine.Physics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Moves an arrow on its way, until it meets something.</summary>
internal interface IFlight
{
    /// <summary>The arrow gets to the very point that was aimed at.</summary>
    bool ReachesAim { get; }

    /// <summary>Its share of game time: what is seen must be slower than a real arrow.</summary>
    float SlowFactor { get; }

    /// <summary>It is so short that time runs slower for it, which is heard.</summary>
    bool SlowsTime { get; }

    /// <returns>what the arrow has met in this frame; null: nothing yet</returns>
    RayHit? GoOn();
}
