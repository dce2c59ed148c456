/*
 * Gives a target one colour when its colours are set and another when a shot meets it, both
 * through Paint.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Paints a target anew when it is hit.</summary>
public sealed class ColorComponent(BaseShotTarget target, MeshRenderer renderer) : BaseShotTargetComponent(target)
{
    /// <summary>null: it stays as it is</summary>
    public ColorTransotion? ColorTran
    {
        get;
        set
        {
            // Paints at once, so the target has its first colour before any hit. Setting null
            // leaves the last paint on it and makes later hits change nothing.
            field = value;
            if (value is not null) Paint(value.defaultColor);
        }
    }

    public override void OnEnter() { }

    public override void OnHovering() { }

    public override void OnUpdate() { }

    public override void OnFixedUpdate() { }

    public override void OnClick()
    {
        if (ColorTran is { } colors) Paint(colors.clickColor);
    }

    public override void OnExit() { }

    private void Paint(Color color) => renderer.Material.Set(Material.ColorName, color);
}
