using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>A face of straw that stands to be aimed at, and shows where an arrow on its way was.</summary>
public interface IAimedTarget : IArrowTarget
{
    void ShowAimedPoint(Vector3 point);

    void HideAimedPoint();
}
