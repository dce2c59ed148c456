using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Changes scenes, and says when that is done.</summary>
public sealed class ScenesManager : BaseManager<ScenesManager>
{
    /// <summary>The old scene runs on to the end of the frame, also while the action runs.</summary>
    public void LoadScene(string name, Action? action = null)
    {
        Stage.Current.Scenes.Load(name);
        action?.Invoke();
    }

    public void LoadSceneAsyn(string name, Action? action, SceneMode mode)
        => MonoManager.GetInstance().Start(Load(Stage.Current.Scenes.Load(name, mode), action));

    /// <summary>Of one that stands beside the room's own.</summary>
    public void UnloadSceneAsyn(string name, Action? action = null)
    {
        Stage.Current.Scenes.UnloadBeside(name);
        if (action is not null) MonoManager.GetInstance().Start(AfterThisFrame(action));
    }

    private static IEnumerator<Wait> Load(IOperation load, Action? action)
    {
        yield return Wait.For(load);
        action?.Invoke();
    }

    private static IEnumerator<Wait> AfterThisFrame(Action action)
    {
        yield return Wait.NextFrame;
        action();
    }
}
