using System.Numerics;

namespace Fletchwise.Game.Games.Archery.Shooting;

/// <summary>A body whose parts arrows can hit. Its colliders are named "TargetAnimalPart_" and the part.</summary>
public interface IArrowTarget
{
    void OnHit(Arrow arrow, Vector3 hitPoint, string partName);
}
