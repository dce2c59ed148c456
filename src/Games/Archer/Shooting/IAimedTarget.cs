using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>A face of straw that stands to be aimed at, and shows where an arrow on its way was.</summary>
public interface IAimedTarget : IArrowTarget
{
    void ShowAimedPoint(Vector3 point);

    void HideAimedPoint();

    /// <summary>Marks where the last arrow hit it, whoever shot it.</summary>
    /// <param name="point">null: the next one is on its way</param>
    void ShowHitPoint(Vector3? point);
}
