using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Something to aim and shoot at. It, or what is below it, has a collider on the layer of targets.</summary>
public abstract class BaseShotTarget : Component
{
    /// <summary>What takes part in all that happens to it.</summary>
    public List<BaseShotTargetComponent> shotTargetComponents { get; } = [];

    /// <summary>One that doesn't run takes no notice of anything.</summary>
    public new bool IsRunning { get; set; }

    /// <summary>The aim came onto it.</summary>
    public virtual void OnEnter() => ExecuteInteractive(ShotTargetInteractiveType.OnEnter);

    /// <summary>The aim stays on it, each frame.</summary>
    public virtual void OnHovering() => ExecuteInteractive(ShotTargetInteractiveType.OnHovering);

    /// <summary>A shot has met it.</summary>
    public virtual void OnClick() => ExecuteInteractive(ShotTargetInteractiveType.OnClick);

    /// <summary>The aim has left it.</summary>
    public virtual void OnExit() => ExecuteInteractive(ShotTargetInteractiveType.OnExit);

    public void ExecuteInteractive(ShotTargetInteractiveType type)
    {
        if (!IsRunning) return;
        foreach (var component in shotTargetComponents)
            if (component.enable)
                component.Execute(type);
    }

    protected override void OnStep() => ExecuteInteractive(ShotTargetInteractiveType.OnFixedUpdate);
}
