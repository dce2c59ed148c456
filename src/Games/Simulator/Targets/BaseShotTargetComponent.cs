/*
 * Base for whatever reacts to the events of a target: the target calls Execute, which passes each
 * kind of event to the method of the same name.
 */
namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Adds something to a target: a colour, a sound, a mark.</summary>
public abstract class BaseShotTargetComponent(BaseShotTarget target)
{
    /// <summary>
    /// Checked by the target before it calls Execute, not by Execute itself.
    /// </summary>
    public bool enable { get; set; } = true;

    protected BaseShotTarget m_Target { get; } = target;

    public abstract void OnEnter();

    public abstract void OnHovering();

    public abstract void OnUpdate();

    public abstract void OnFixedUpdate();

    public abstract void OnClick();

    public abstract void OnExit();

    internal void Execute(ShotTargetInteractiveType type)
    {
        // A type without a case is passed over silently, so a new one needs a line here.
        switch (type)
        {
            case ShotTargetInteractiveType.OnEnter: OnEnter(); break;
            case ShotTargetInteractiveType.OnHovering: OnHovering(); break;
            case ShotTargetInteractiveType.OnUpdate: OnUpdate(); break;
            case ShotTargetInteractiveType.OnFixedUpdate: OnFixedUpdate(); break;
            case ShotTargetInteractiveType.OnClick: OnClick(); break;
            case ShotTargetInteractiveType.OnExit: OnExit(); break;
        }
    }
}
