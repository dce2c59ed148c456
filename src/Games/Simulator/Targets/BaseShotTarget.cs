using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Something to aim and shoot at. It, or what is below it, has a collider on the layer of targets.</summary>
public abstract class BaseShotTarget : Component
{
    /// <summary>The aim came onto it.</summary>
    public virtual void OnEnter() { }

    /// <summary>The aim stays on it, each frame.</summary>
    public virtual void OnHovering() { }

    /// <summary>A shot has met it.</summary>
    public abstract void OnClick();

    /// <summary>The aim has left it.</summary>
    public virtual void OnExit() { }
}
