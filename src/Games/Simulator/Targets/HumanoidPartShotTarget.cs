using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A part of a figure that can be hit.</summary>
public sealed class HumanoidPartShotTarget : BaseShotTarget
{
    private const float Paint = 0.72f;

    private HumanoidShotTarget? m_HumanoidShotTarget;

    public required HumanoidPartType PartType { get; init; }

    /// <summary>What of the body belongs to it.</summary>
    public required string[] Bones { get; init; }

    /// <summary>Whose part it is.</summary>
    public HumanoidShotTarget DependTarget => m_HumanoidShotTarget ??= GameObject.GetAbove<HumanoidShotTarget>()
        ?? throw new InvalidOperationException($"'{Transform.Path}' belongs to no figure.");

    public override void OnClick()
    {
        if (!IsRunning) return;
        base.OnClick();
        DependTarget.CauseHumanoidPartReduceHP(this);
    }

    public void SetColor(Color color) => GameObject.GetAbove<CreatureRenderer>()?.Stain(color, Paint, Bones);
}
