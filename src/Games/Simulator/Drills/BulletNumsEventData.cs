using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>How many rounds are left in the magazine, and how many it holds.</summary>
public sealed class BulletNumsEventData : BaseEventData
{
    public required int magazineBulletNums { get; init; }
    public required int magazineCapacity { get; init; }
}
