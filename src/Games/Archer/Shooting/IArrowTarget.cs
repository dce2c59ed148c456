using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>
/// What counts when an arrow hits it: a collider of its own object, or those below it that are named "TargetAnimalPart_" and
/// the part.
/// </summary>
public interface IArrowTarget
{
    /// <param name="partName">empty: it has no parts</param>
    void OnHit(Arrow arrow, Vector3 hitPoint, string partName);
}
