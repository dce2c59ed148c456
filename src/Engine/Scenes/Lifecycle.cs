/*
 * Keeps each component's flags in step with its switch, its object and its destruction, and calls
 * the hooks that follow from a change. Begin, Build and the Settle methods lead to OnCreated and
 * OnEnabled and put newcomers into waiting. RunStarted moves them from there into the three hook
 * lists, so the step and frame hooks reach nobody who hasn't been started. Destroy only marks and
 * queues; Bury later runs the last hooks and clears the lists. An exception in a hook is logged by
 * Report and doesn't stop the others.
 */
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Scenes;

/// <summary>Brings objects and components to life, calls their hooks in order, and buries them.</summary>
internal sealed class Lifecycle(Clock clock, Log log)
{
    private readonly HookList steps = new();
    private readonly HookList frames = new();
    private readonly HookList afterFrames = new();
    private readonly List<GameObject> built = [];
    private readonly List<Living> dying = [];
    private readonly List<(Living Living, double AtGameSeconds)> doomed = [];
    /// <summary>
    /// Spare lists for Settle. One wouldn't do: a hook can settle another object while the first
    /// list is still being walked.
    /// </summary>
    private readonly Stack<List<Component>> lists = new();
    private List<Component> waiting = [];
    private List<Component> starting = [];
    private long lastSequence;
    private int buildDepth;

    /// <summary>Builds a whole tree before the first of its hooks runs.</summary>
    public T Build<T>(Func<T> build)
    {
        buildDepth++;
        var done = false;
        try
        {
            var result = build();
            done = true;
            return result;
        }
        finally
        {
            if (--buildDepth == 0)
            {
                // Only the outermost Build gets here. The list is emptied and the depth is back at
                // 0 before any hook runs, so a hook can build again. If build threw, what it made
                // is destroyed instead of woken.
                var made = built.ToArray();
                built.Clear();
                if (done) Wake(made);
                else foreach (var gameObject in made) Destroy(gameObject, 0);
            }
        }
    }

    public void Begin(GameObject gameObject)
    {
        gameObject.Stage.Scenes.Active.Take(gameObject);
        if (buildDepth > 0) built.Add(gameObject);
    }

    public void Begin(Component component)
    {
        // On an inactive object the component stays uncreated until the object is found active by
        // a later Settle or Wake.
        if (buildDepth > 0 || !component.GameObject.IsActive) return;

        Create(component);
        Settle(component);
    }

    /// <summary>After a change of a switch or of the place in the tree: who is active now?</summary>
    public void Settle(GameObject gameObject)
    {
        var isActive = gameObject.IsSwitchedOn && (gameObject.Transform.Parent?.GameObject.IsActive ?? true);
        if (isActive == gameObject.IsActive || gameObject.IsDestroyed) return;

        var changed = lists.Count > 0 ? lists.Pop() : [];
        SetActive(gameObject, isActive, changed);
        // At once: whoever is switched on again in the same frame starts his sequences anew.
        if (!isActive)
            foreach (var component in changed)
                if (component.HasRoutines) component.StopRoutines();
        if (buildDepth == 0) Settle(changed);
        changed.Clear();
        lists.Push(changed);
    }

    public void Settle(Component component)
    {
        // Acts only when IsRunning differs from WasEnabled, so repeated calls do nothing. The flag
        // changes before the hook runs, so a hook that flips Enabled is compared with the new
        // state.
        var isRunning = component is { WasCreated: true, IsRunning: true };
        if (isRunning == component.WasEnabled) return;

        component.WasEnabled = isRunning;
        if (isRunning && component is { WasStarted: false, WaitsForStart: false })
        {
            component.WaitsForStart = true;
            waiting.Add(component);
        }

        try
        {
            if (isRunning) component.OnEnabled();
            else component.OnDisabled();
        }
        catch (Exception exception) { Report(component, exception); }
    }

    /// <summary>
    /// With a delay the thing only joins doomed: 2.5 seconds asked for at game time 10 means the
    /// first Bury from 12.5 on. Zero or less marks it destroyed at once.
    /// </summary>
    public void Destroy(Living living, float afterSeconds)
    {
        if (living.IsDestroyed) return;
        if (afterSeconds > 0)
        {
            doomed.Add((living, clock.GameSeconds + afterSeconds));
            return;
        }

        if (living is GameObject gameObject)
        {
            // In its last hooks it can still ask for its parent, which no longer lists it.
            if (gameObject.Transform.Parent is { } parent) parent.ForgetChild(gameObject.Transform);
            else gameObject.OwnScene?.Leave(gameObject);
            MarkDestroyed(gameObject);
        }
        else if (living is Component component)
        {
            component.IsDestroyed = true;
            component.GameObject.Remove(component);
        }

        // Of a destroyed tree only the top is queued; Bury goes down from there.
        dying.Add(living);
    }

    /// <summary>
    /// The two lists swap first, so whatever OnStarted switches on waits for the next call, and the
    /// list being walked doesn't change.
    /// </summary>
    public void RunStarted()
    {
        (waiting, starting) = (starting, waiting);
        starting.Sort(static (a, b) =>
        {
            var order = Hooks.Of(a.GetType()).Order.CompareTo(Hooks.Of(b.GetType()).Order);
            return order != 0 ? order : a.Sequence.CompareTo(b.Sequence);
        });

        foreach (var component in starting)
        {
            component.WaitsForStart = false;
            // Switched off before its start: as both flags are now false, the Settle that enables
            // it again puts it back into waiting.
            if (!component.IsRunning) continue;

            var hooks = Hooks.Of(component.GetType());
            // Happens once per component, since WasStarted stays true. While switched off it
            // remains in the lists and is passed over.
            if (hooks.Step) steps.Add(hooks.Order, component);
            if (hooks.Frame) frames.Add(hooks.Order, component);
            if (hooks.AfterFrame) afterFrames.Add(hooks.Order, component);
            component.WasStarted = true;

            try { component.OnStarted(); }
            catch (Exception exception) { Report(component, exception); }
        }

        starting.Clear();
    }

    public void RunSteps() => Run(steps, static component => component.OnStep());

    public void RunFrames() => Run(frames, static component => component.OnFrame());

    public void RunAfterFrames() => Run(afterFrames, static component => component.OnAfterFrame());

    public void RunContact(in Contact contact)
    {
        // By index: hooks add and remove components. An arrow that one of them destroys hits nothing more.
        var components = contact.Own.GameObject.Components;
        // If the component at index 1 destroys itself, the one at 2 moves to 1, so i steps back to
        // meet it.
        for (var i = 0; i < components.Count && contact.Own.IsRunning; i++)
        {
            var component = components[i];
            if (!component.IsRunning) continue;
            try { component.OnContact(contact); }
            catch (Exception exception) { Report(component, exception); }

            // It has left the list.
            if (component.IsDestroyed) i--;
        }
    }

    /// <summary>The last hooks of all that was destroyed, and of what these hooks destroy.</summary>
    public void Bury()
    {
        // Due things come first, so that they are buried in this same pass.
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].AtGameSeconds > clock.GameSeconds) continue;
            var living = doomed[i].Living;
            doomed.RemoveAt(i--);
            Destroy(living, 0);
        }

        if (dying.Count == 0) return;

        for (var i = 0; i < dying.Count; i++)
        {
            if (dying[i] is Component component) Bury(component);
            else Bury((GameObject)dying[i]);
        }

        dying.Clear();
        steps.RemoveDestroyed();
        frames.RemoveDestroyed();
        afterFrames.RemoveDestroyed();
    }

    /// <summary>
    /// Hooks can add, switch or destroy components during the walk: the hook lists grow only in
    /// RunStarted and shrink only in Bury, and their enumerator skips whoever isn't running.
    /// </summary>
    private void Run(HookList hooks, Action<Component> hook)
    {
        foreach (var component in hooks)
        {
            try { hook(component); }
            catch (Exception exception) { Report(component, exception); }
        }
    }

    private void Bury(GameObject gameObject)
    {
        // By index: what a last hook still adds goes too.
        var components = gameObject.ComponentList;
        for (var i = 0; i < components.Count; i++) Bury(components[i]);
        var children = gameObject.Transform.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            // A child that a last hook hung here came after the marking.
            if (!children[i].IsDestroyed) MarkDestroyed(children[i].GameObject);
            Bury(children[i].GameObject);
        }
    }

    private void Bury(Component component)
    {
        // Not yet set on a component that a last hook added. OnDisabled answers only an earlier
        // OnEnabled, and OnDestroyed only an earlier OnCreated; with separate tries the second
        // still runs when the first fails.
        component.IsDestroyed = true;
        if (component.HasRoutines) component.StopRoutines();
        try
        {
            if (component.WasEnabled)
            {
                component.WasEnabled = false;
                component.OnDisabled();
            }
        }
        catch (Exception exception) { Report(component, exception); }

        try { if (component.WasCreated) component.OnDestroyed(); }
        catch (Exception exception) { Report(component, exception); }
    }

    /// <summary>
    /// Marks the whole tree at once and calls no hooks, so Exists is false for all of it before
    /// Bury gets there.
    /// </summary>
    private static void MarkDestroyed(GameObject gameObject)
    {
        gameObject.IsDestroyed = true;
        gameObject.Transform.IsDestroyed = true;
        foreach (var component in gameObject.Components) component.IsDestroyed = true;
        foreach (var child in gameObject.Transform.Children) MarkDestroyed(child.GameObject);
    }

    private void Wake(GameObject[] made)
    {
        var components = new List<Component>();
        var isMade = new HashSet<GameObject>(made);
        foreach (var gameObject in made)
        {
            // Whoever stands below another new object comes with it, in the order of the tree.
            if (gameObject.IsDestroyed) continue;
            if (gameObject.Transform.Parent is { } parent && isMade.Contains(parent.GameObject)) continue;
            Collect(gameObject, components);
        }

        Settle(components);
    }

    private static void Collect(GameObject gameObject, List<Component> components)
    {
        if (gameObject.IsActive) components.AddRange(gameObject.Components);
        foreach (var child in gameObject.Transform.Children) Collect(child.GameObject, components);
    }

    /// <summary>
    /// Goes down only where the state changes: when a parent comes on, a child whose own switch is
    /// off stays inactive and nothing below it is visited. The hooks wait until the whole tree has
    /// its new state.
    /// </summary>
    private static void SetActive(GameObject gameObject, bool isActive, List<Component> changed)
    {
        gameObject.IsActive = isActive;
        changed.AddRange(gameObject.Components);
        foreach (var child in gameObject.Transform.Children)
        {
            var below = isActive && child.GameObject.IsSwitchedOn;
            if (below != child.GameObject.IsActive) SetActive(child.GameObject, below, changed);
        }
    }

    private void Settle(List<Component> components)
    {
        var isOrdered = true;
        foreach (var component in components) isOrdered &= Hooks.Of(component.GetType()).Order == 0;

        // OrderBy is stable and keeps the order of the tree among equal numbers; with all at 0
        // there is nothing to sort.
        var inOrder = isOrdered ? components : [.. components.OrderBy(component => Hooks.Of(component.GetType()).Order)];
        // Two rounds, so that each OnCreated of the batch comes before the first OnEnabled. The
        // test stands right before each call, because an earlier hook may have destroyed or
        // deactivated this one.
        foreach (var component in inOrder)
            if (component is { WasCreated: false, IsDestroyed: false, GameObject.IsActive: true })
                Create(component);
        foreach (var component in inOrder) Settle(component);
    }

    private void Create(Component component)
    {
        // Set before the hook, so a component that fails in OnCreated still gets its OnDestroyed.
        // Sequence starts at 1 and decides among equal order numbers.
        component.WasCreated = true;
        component.Sequence = ++lastSequence;
        try { component.OnCreated(); }
        catch (Exception exception) { Report(component, exception); }
    }

    private void Report(Component component, Exception exception)
        => log.Error($"{component.GetType().Name} on '{component.GameObject.Transform.Path}' failed", exception);
}
