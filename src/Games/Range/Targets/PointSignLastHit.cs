using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>Marks where the last arrow hit, until the next one is shot.</summary>
public sealed class PointSignLastHit : Component
{
    private static readonly Slot<PointSignLastHit?> sole = new(static () => null);

    /// <summary>null: this scene has none</summary>
    public static PointSignLastHit? ins { get => sole.Value; private set => sole.Value = value; }

    public void Show(float x, float y, float z)
    {
        Transform.Position = new(x, y, z);
        GameObject.IsSwitchedOn = true;
    }

    public void Hide() => GameObject.IsSwitchedOn = false;

    protected override void OnCreated()
    {
        ins = this;
        GameObject.Layer = GameLayers.Test;
        GameEventCenter.ins.onFletchwiseShootOut += HideAfterShot;
        Hide();
    }

    protected override void OnDestroyed()
    {
        GameEventCenter.ins.onFletchwiseShootOut -= HideAfterShot;
    }

    private void HideAfterShot(Component? bow, Component? arrow) => Hide();
}
