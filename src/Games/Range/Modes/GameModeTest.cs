using Fletchwise.App.Playing;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>Free practice: no clock, no sum, no end.</summary>
public sealed class GameModeTest : RangeMode
{
    private const float Meters = 70;

    public GameModeTest(GameMgr gameMgr) : base(gameMgr) => targetBody?.SetDistance(Meters);

    public override void HitTarget(float score) => HitTargetNumber.Create(score);
}
