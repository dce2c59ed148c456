using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Scenes;

/// <summary>
/// Behaviour of an object. Its hooks run in this order: created, enabled, started; then step, frame, after-frame;
/// at the end disabled, destroyed. Created runs inside the call that adds the component,
/// started at the beginning of the next frame.
/// </summary>
public abstract class Component : Living
{
    private GameObject? owner;
    private bool isEnabled = true;

    public GameObject GameObject => owner ?? throw new InvalidOperationException($"{GetType().Name} hangs on no object yet.");

    public Transform Transform => GameObject.Transform;

    public Stage Stage => GameObject.Stage;

    public Clock Clock => Stage.Clock;

    public Log Log => Stage.Log;

    public string Name => GameObject.Name;

    /// <summary>Its own switch; see <see cref="IsRunning"/>.</summary>
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value) return;
            isEnabled = value;
            owner?.Stage.Lifecycle.Settle(this);
        }
    }

    /// <summary>Switched on, on an object that is active in the tree, and not destroyed.</summary>
    public bool IsRunning => isEnabled && owner is { IsActive: true } && !IsDestroyed;

    internal bool IsAttached => owner is not null;
    internal bool WasCreated { get; set; }
    internal bool WasEnabled { get; set; }
    internal bool WasStarted { get; set; }
    internal bool WaitsForStart { get; set; }
    internal bool HasRoutines { get; set; }

    /// <summary>Counts all components of the stage in the order in which they were created.</summary>
    internal long Sequence { get; set; }

    public T? Get<T>() where T : class => GameObject.Get<T>();

    public T Need<T>() where T : class => GameObject.Need<T>();

    /// <summary>Runs a sequence until it ends, this component is destroyed or its object turns inactive.</summary>
    public Routine Start(IEnumerator<Wait> sequence) => Stage.Routines.Start(sequence, this);

    /// <summary>Ends every sequence that this component started.</summary>
    public void StopRoutines() => Stage.Routines.StopAll(this);

    /// <summary>Calls after some game time, unless this component is gone by then.</summary>
    public Tween After(float seconds, Action call) => Stage.Tweens.After(seconds, call).On(this);

    public void Destroy(float afterSeconds = 0) => Stage.Lifecycle.Destroy(this, afterSeconds);

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnStep() { }

    /// <summary>After the step in which a collider of the object began to touch another one; one of them is a trigger.</summary>
    protected internal virtual void OnContact(in Contact contact) { }

    protected internal virtual void OnFrame() { }
    protected internal virtual void OnAfterFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    internal virtual void OnLayerChanged() { }

    internal virtual void AttachTo(GameObject gameObject)
    {
        if (owner is not null) throw new InvalidOperationException($"{GetType().Name} hangs on '{owner.Name}' already.");
        owner = gameObject;
    }

    internal void CopySwitch(Component source) => isEnabled = source.isEnabled;
}
