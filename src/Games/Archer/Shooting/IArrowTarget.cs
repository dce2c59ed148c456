using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>
/// What counts when an arrow hits it: a collider of its own object, or those below it whose names begin with
/// <see cref="IPartedTarget.PartPrefix"/>.
/// </summary>
public interface IArrowTarget
{
    /// <param name="partName">empty: it has no parts</param>
    void OnHit(Arrow arrow, Vector3 hitPoint, string partName);
}
