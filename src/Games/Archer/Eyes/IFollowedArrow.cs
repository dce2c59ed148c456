using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>An arrow that a camera rides with: the player's own, or the picture of another player's.</summary>
public interface IFollowedArrow
{
    Transform Transform { get; }

    Transform Head { get; }

    bool IsDestroyed { get; }

    bool isHit { get; }

    /// <summary>It was aimed at a target, so the camera may keep to that.</summary>
    bool canUserLockCamera { get; }

    /// <summary>In metres per second.</summary>
    float mySpeed { get; }

    void activeEffectCyclone(bool isOn);

    /// <summary>The camera has shown enough of it.</summary>
    void nextShoot();
}
