using Fletchwise.Engine.Application;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Resources;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Engine.Typography;

namespace Fletchwise.Engine.Scenes;

/// <summary>
/// A whole running engine on one thread: its scenes, clock and all that lives in them. A window steps it sixty times a second;
/// a test steps the very same loop without one, as fast as the machine can.
/// </summary>
public sealed class Stage : IDisposable
{
    private const float FrameSeconds = 1f / 60;

    [ThreadStatic] private static Stage? current;

    private static int slotCount;

    private readonly Action step;
    private object?[] slots = new object?[256];

    /// <param name="installation">goes with the stage; null: one that leaves no trace on the disk</param>
    public Stage(Clock? clock = null, Log? log = null, int seed = 1, Installation? installation = null)
    {
        Enter();
        Clock = clock ?? new Clock();
        Log = log ?? new Log();
        Installation = installation ?? new Installation(Log);
        Resources = new ResourceSet(Installation.ContentFolder, Log);
        Dice = new Dice(seed);
        MainQueue = new MainQueue(Log);
        Lifecycle = new Lifecycle(Clock, Log);
        Space = new Space(Lifecycle);
        Scenes = new SceneSet(this);
        Routines = new Routines(Clock, Log);
        Tweens = new Tweens(Clock, Log);
        Canvases = new CanvasSet(Screen, Clock);
        Fonts = new FontBook(Canvases.Atlas, Log);
        Input = new PlayerInput(Clock);
        Pointers = new Pointers(Input, Canvases, Clock, Log);
        step = RunStep;
    }

    /// <summary>The one that this thread runs now, or ran last.</summary>
    public static Stage Current => current
        ?? throw new InvalidOperationException("No stage on this thread. Make one, or Enter() the one that is meant.");

    public static bool HasCurrent => current is not null;

    public Clock Clock { get; }

    public Log Log { get; }

    public Installation Installation { get; }

    /// <summary>What outlives the run.</summary>
    public Store Store => Installation.Store;

    public ResourceSet Resources { get; }

    public Dice Dice { get; }

    public MainQueue MainQueue { get; }

    public SceneSet Scenes { get; }

    public TemplateSet Templates { get; } = new();

    public Space Space { get; }

    public Routines Routines { get; }

    public Tweens Tweens { get; }

    public Screen Screen { get; } = new();

    /// <summary>What the player's hands do.</summary>
    public PlayerInput Input { get; }

    /// <summary>What that does to the things on the canvases.</summary>
    public Pointers Pointers { get; }

    public CanvasSet Canvases { get; }

    public FontBook Fonts { get; }

    /// <summary>All cameras that were ever active, oldest first.</summary>
    public List<Camera> Cameras { get; } = [];

    public DrawList Drawn { get; } = new();

    /// <summary>Set by whoever wants to leave; whoever runs the stage ends after this frame.</summary>
    public bool WantsToQuit { get; set; }

    /// <summary>null: there is no desktop round the game</summary>
    public IShell? Shell { get; set; }

    /// <summary>null: nobody watches</summary>
    public IPicture? Picture { get; set; }

    /// <summary>null: nobody listens</summary>
    public Mixer? Mixer { get; set; }

    internal Lifecycle Lifecycle { get; }

    /// <summary>Makes it the current one: whoever keeps several says so before he speaks with the things of another.</summary>
    public void Enter() => current = this;

    /// <summary>Builds a whole tree before the first of its hooks runs.</summary>
    public T Build<T>(Func<T> build) => Lifecycle.Build(build);

    /// <summary>One frame, after so many seconds of real time.</summary>
    public void Step(float seconds)
    {
        Enter();
        Clock.BeginFrame(seconds);
        Input.BeginFrame();
        MainQueue.Run();
        Log.Deliver();
        Lifecycle.RunStarted();
        while (Clock.TakeStep()) Clock.RunStep(step);
        Pointers.Run();
        Lifecycle.RunFrames();
        Routines.Run();
        Tweens.Run();
        Lifecycle.RunAfterFrames();
        Canvases.Settle();
        Picture?.Draw();
        Routines.RunEndOfFrame();
        Lifecycle.Bury();
        Scenes.Change();
        Store.Tend(Clock.RealSeconds);
    }

    /// <summary>As many frames of a sixtieth of a second as fit.</summary>
    public void Advance(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / FrameSeconds); frames > 0; frames--) Step(FrameSeconds);
    }

    /// <summary>
    /// By name or path in all scenes: the first name is an active object, roots before others; the rest may be inactive.
    /// </summary>
    public GameObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var scene in Scenes.All)
            foreach (var root in scene.RootTransforms)
                if (From(root) is { } found)
                    return found;
        foreach (var scene in Scenes.All)
            foreach (var root in scene.RootTransforms)
                if (Within(root) is { } found)
                    return found;
        return null;

        GameObject? From(Transform place)
        {
            if (!place.GameObject.IsActive || place.GameObject.Name != first) return null;
            return slash < 0 ? place.GameObject : place.Find(path[(slash + 1)..])?.GameObject;
        }

        GameObject? Within(Transform place)
        {
            if (!place.GameObject.IsActive) return null;
            if (From(place) is { } own) return own;
            foreach (var child in place.ChildList)
                if (Within(child) is { } found)
                    return found;
            return null;
        }
    }

    /// <summary>The first component of this kind on an active object, in the order of the scenes.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var scene in Scenes.All)
            foreach (var root in scene.RootTransforms)
                if (FirstActive<T>(root) is { } found)
                    return found;
        return null;
    }

    /// <summary>As they are at this moment: what is done to one of them doesn't disturb the list.</summary>
    public List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.RootTransforms)
                foreach (var gameObject in root.Tree())
                    if (gameObject.IsActive)
                        gameObject.Collect(found);
        return found;
    }

    internal static int NewSlot() => Interlocked.Increment(ref slotCount) - 1;

    internal ref object? SlotAt(int index)
    {
        if (index >= slots.Length) Array.Resize(ref slots, Math.Max(index + 1, slots.Length * 2));
        return ref slots[index];
    }

    private static T? FirstActive<T>(Transform place) where T : class
    {
        if (!place.GameObject.IsActive) return null;
        foreach (var component in place.GameObject.ComponentList)
            if (component is T found)
                return found;
        foreach (var child in place.ChildList)
            if (FirstActive<T>(child) is { } found)
                return found;
        return null;
    }

    private void RunStep()
    {
        Lifecycle.RunSteps();
        Space.RunStep();
    }

    public void Dispose()
    {
        var other = current == this ? null : current;
        Enter();
        foreach (var scene in Scenes.All.ToArray()) Scenes.Clear(scene);
        Installation.Dispose();
        current = other;
    }
}
