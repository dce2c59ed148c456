using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>The one stone on which a pheasant likes to stand. One at a time.</summary>
public sealed class StoneRecorder
{
    /// <summary>Where it stands in the world.</summary>
    public const float stoneX = 158.981f, stoneZ = 140.848f;

    private const float TopMeters = 0.35f, OnTopMeters = 0.6f;

    private object? locker; // null: it is free

    /// <summary>How high its top is above the ground.</summary>
    public static float GetStoneYOffLand() => TopMeters;

    public static Vector3 GetLockPosition(Transform animalsBaseT, float flyPlaneHeight)
        => new(stoneX, animalsBaseT.Position.Y + flyPlaneHeight, stoneZ);

    public static bool IsOnStone(TargetAnimal animal)
        => Bearings.LevelDistance(animal.Transform.Position, new Vector3(stoneX, 0, stoneZ)) < OnTopMeters;

    public bool TryLock(object locker)
    {
        if (this.locker is not null) return false;
        this.locker = locker;
        return true;
    }

    public bool TryRelease(object locker)
    {
        if (this.locker != locker) return false;
        this.locker = null;
        return true;
    }

    public bool IsStoneLocker(object locker) => this.locker == locker;
}
