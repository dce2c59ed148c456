using Fletchwise.Engine.Physics;

namespace Fletchwise.Engine.Scenes;

/// <summary>The scenes of a stage: a builder for each name, and what stands now.</summary>
public sealed class SceneSet
{
    private readonly Dictionary<string, (Action Build, Func<Task>? Prepare)> recipes = [];
    private readonly List<Scene> beside = [];
    private readonly Stage stage;
    private SceneLoad? next;
    private readonly List<(SceneLoad Load, Scene? Neighbour)> nextBeside = []; // beside whom; null: the scene that comes next
    private readonly List<Scene> leaving = [];
    private bool hadFirst;

    internal SceneSet(Stage stage) => this.stage = stage;

    public event Action<string>? Unloaded;

    public event Action<string, SceneMode>? Loaded;

    /// <summary>Once a run, after the first scene stands.</summary>
    public event Action? FirstLoaded;

    /// <summary>New objects belong to it.</summary>
    public Scene Active { get; private set; } = new("");

    public Scene Persistent { get; } = new("Persistent");

    public IEnumerable<Scene> All => [Active, .. beside, Persistent];

    /// <param name="prepare">work off the main thread that has to end before the scene is built</param>
    public void Add(string name, Action build, Func<Task>? prepare = null) => recipes[name] = (build, prepare);

    public bool Has(string name) => recipes.ContainsKey(name);

    /// <summary>Begins the work that a scene needs before it can be built: it will open the sooner.</summary>
    public void Prepare(string name)
    {
        if (recipes.TryGetValue(name, out var recipe)) _ = recipe.Prepare?.Invoke();
    }

    /// <summary>Returns at once; the old scene runs on to the end of the frame.</summary>
    public SceneLoad Load(string name, SceneMode mode = SceneMode.Single)
    {
        if (!recipes.TryGetValue(name, out var recipe)) throw new SceneMissingException(name, recipes.Keys);

        var load = new SceneLoad(name, recipe.Prepare?.Invoke() ?? Task.CompletedTask);
        if (mode == SceneMode.Beside) nextBeside.Add((load, next is null ? Active : null));
        else
        {
            // Whoever waits for a scene that never comes goes on with the one that does.
            if (next is not null) next.IsDone = true;
            next = load;
        }
        return load;
    }

    /// <summary>Holds this thread until what is on its way can be built, so that all machines end alike.</summary>
    public void AwaitPreparation()
    {
        next?.AwaitPreparation();
        foreach (var (load, _) in nextBeside) load.AwaitPreparation();
    }

    /// <summary>Takes away a scene that was loaded beside the active one, at the end of the frame.</summary>
    public void UnloadBeside(string name)
    {
        if (beside.Find(scene => scene.Name == name) is { } scene && !leaving.Contains(scene)) leaving.Add(scene);
    }

    internal Scene Of(Transform transform) => transform.Root.GameObject.OwnScene ?? Active;

    internal void Change()
    {
        for (var i = 0; i < leaving.Count; i++) Leave(leaving[i]);
        leaving.Clear();
        if (next is { IsPrepared: true, MayActivate: true } load) Replace(load);
        for (var i = 0; i < nextBeside.Count; i++)
        {
            var (side, neighbour) = nextBeside[i];
            if (side is not { IsPrepared: true, MayActivate: true } || (neighbour is null && next is not null)) continue;
            nextBeside.RemoveAt(i--);
            if (neighbour is null || All.Contains(neighbour)) Join(side);
            else side.IsDone = true;
        }
    }

    internal void Clear(Scene scene)
    {
        // One after another, so that what a last hook makes goes with the old scene too.
        while (scene.RootTransforms.Count > 0)
        {
            scene.RootTransforms[0].GameObject.Destroy();
            stage.Lifecycle.Bury();
        }

        stage.Lifecycle.Bury();
    }

    private void Leave(Scene scene)
    {
        beside.Remove(scene);
        Clear(scene);
        Unloaded.Tell(scene.Name);
    }

    private void Replace(SceneLoad load)
    {
        next = null;
        while (beside.Count > 0) Leave(beside[0]);
        Clear(Active);
        stage.Canvases.Atlas.DropOutdated();
        Unloaded.Tell(Active.Name);

        Active = new Scene(load.Name);
        stage.Space.Gravity = Space.EarthGravity;
        stage.Store.Save();
        Build(load);
        Loaded.Tell(load.Name, SceneMode.Single);
        if (hadFirst) return;
        hadFirst = true;
        FirstLoaded.Tell();
    }

    private void Join(SceneLoad side)
    {
        var active = Active;
        Active = new Scene(side.Name);
        beside.Add(Active);
        Build(side);
        Active = active;
        Loaded.Tell(side.Name, SceneMode.Beside);
    }

    private void Build(SceneLoad load)
    {
        if (load.Failure is { } failure) stage.Log.Error($"Scene '{load.Name}' could not be prepared", failure);
        try
        {
            stage.Build(() =>
            {
                recipes[load.Name].Build();
                return load;
            });
        }
        catch (Exception exception) { stage.Log.Error($"Scene '{load.Name}' could not be built", exception); }

        load.IsDone = true;
    }
}
