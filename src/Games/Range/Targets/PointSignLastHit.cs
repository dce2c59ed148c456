/*
 * Places a mark at the point it is given and hides it again when a shot goes out that may concern
 * its target; it listens for shots from its creation until it is destroyed.
 */
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Range.Targets;

/// <summary>Marks where the last arrow hit a target, until its archer shoots the next one.</summary>
public sealed class PointSignLastHit : Component
{
    public required TargetBody Target { get; init; }

    public void Show(float x, float y, float z)
    {
        Transform.Position = new(x, y, z);
        GameObject.IsSwitchedOn = true;
    }

    public void Hide() => GameObject.IsSwitchedOn = false;

    protected override void OnCreated()
    {
        GameObject.Layer = GameLayers.Test;
        GameEventCenter.ins.onFletchwiseShootOut += HideAfterShot;
        Hide();
    }

    protected override void OnDestroyed() => GameEventCenter.ins.onFletchwiseShootOut -= HideAfterShot;

    private void HideAfterShot(Component? bow, Component? arrow)
    {
        // A bow that is no ArmBow hides the mark in any case; an ArmBow does so only if Target is
        // among its valid targets.
        if (bow is not ArmBow shooting || shooting.validTargets.Contains(Target)) Hide();
    }
}
