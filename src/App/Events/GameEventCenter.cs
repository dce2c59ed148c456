using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Events;

/// <summary>What the things of one game scene tell each other.</summary>
public sealed class GameEventCenter : Component
{
    private static readonly OnDemand<GameEventCenter> Made = new(isPersistent: false);

    /// <summary>A bow let go of an arrow; without both, it was another player's, at his own machine.</summary>
    public Action<Component?, Component?>? onFletchwiseShootOut;

    /// <summary>An animal was hit, and how much that hurt it.</summary>
    public Action<Component, int>? onTargetAnimalHurt;

    public static GameEventCenter ins => Made.Value;
}
