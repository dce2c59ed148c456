using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>An arrow target that moves, and takes along what sticks in it. In an online match it is at both machines.</summary>
public interface IPartedTarget : IArrowTarget
{
    /// <summary>How the names of its parts begin; what each is follows.</summary>
    const string PartPrefix = "TargetAnimalPart_";

    /// <summary>So deep arrows sit in it.</summary>
    const float ArrowDepthMeters = 0.1f;

    /// <summary>What can be hit, in the same order on every machine.</summary>
    IReadOnlyList<GameObject> targetAnimalParts { get; }

    /// <summary>The same on both machines.</summary>
    int GetOnlineID();

    /// <summary>An arrow can be seen to hit it there, wherever that is counted.</summary>
    void ShowHit(Transform part, Vector3 hitPoint);
}
