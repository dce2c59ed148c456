using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>A game at the one target of the range.</summary>
public abstract class RangeMode : GameMode
{
    private const string TargetPath = "GameArea/TargetObject/TargetBody";

    protected RangeMode(GameMgr gameMgr) : base(gameMgr)
    {
        targetBody = gameMgr.Stage.Find(TargetPath)?.Get<TargetBody>();
        if (targetBody is not null) ArmBow.ins?.validTargets.Add(targetBody);
        else gameMgr.Log.Error($"The range has no '{TargetPath}'");
    }

    /// <summary>null: the game runs without its range</summary>
    public TargetBody? targetBody { get; }

    /// <param name="view">its path</param>
    protected void Open(string view) => gameMgr.Stage.Templates.Make(view);
}
