/*
 * Finds assets by path, in a store chosen by the type asked for. Load answers at once, while
 * LoadAsync starts a sequence on MonoManager that waits a frame and then uses Load. Only the
 * delayed way logs a missing path, and its action isn't called then.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Clip = Fletchwise.Engine.Sound.Clip;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Whatever came with the program, by its path: templates, sounds and pictures.</summary>
public sealed class ResourceManager : BaseManager<ResourceManager>
{
    /// <summary>null: there is none of this path</summary>
    public T? Load<T>(string name) where T : class
    {
        var stage = Stage.Current;
        // The types must match exactly: a base type or an interface of Template ends at the
        // exception below.
        if (typeof(T) == typeof(Template)) return stage.Templates.Find(name) as T;
        if (typeof(T) == typeof(Clip)) return stage.Resources.Clip(name) as T;
        if (typeof(T) == typeof(Sprite)) return stage.Resources.Sprite(name) as T;
        if (typeof(T) == typeof(Texture)) return stage.Resources.Texture(name) as T;
        throw new NotSupportedException($"Nothing of the type {typeof(T).Name} comes with the program.");
    }

    /// <summary>A frame later; of a template, a new object.</summary>
    public void LoadAsync<T>(string name, Action<T>? action = null) where T : class
        => MonoManager.GetInstance().Start(Load(name, action));

    private IEnumerator<Wait> Load<T>(string name, Action<T>? action) where T : class
    {
        yield return Wait.NextFrame;
        if (typeof(T) == typeof(GameObject))
        {
            // Load doesn't know GameObject, so its template is looked up instead. Without an
            // action nothing is made, since ?. skips its argument too.
            if (Load<Template>(name) is { } template) action?.Invoke((template.Make() as T)!);
            else Stage.Current.Log.Error(name + ": null");
        }
        else if (Load<T>(name) is { } asset) action?.Invoke(asset);
        else Stage.Current.Log.Error(name + ": null");
    }
}
