using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Changes the scene, and those that stand beside it.</summary>
public sealed class ScenesManager : BaseManager<ScenesManager>
{
    /// <summary>The old scene runs on to the end of the frame.</summary>
    public void LoadScene(string name) => Stage.Current.Scenes.Load(name);

    /// <summary>Beside the room's own.</summary>
    /// <param name="action">as soon as it stands</param>
    public void LoadSceneAsyn(string name, Action action)
        => MonoManager.GetInstance().Start(Await(Stage.Current.Scenes.Load(name, SceneMode.Beside), action));

    /// <summary>Of one that stands beside the room's own.</summary>
    public void UnloadSceneAsyn(string name) => Stage.Current.Scenes.UnloadBeside(name);

    private static IEnumerator<Wait> Await(IOperation load, Action action)
    {
        yield return Wait.For(load);
        action();
    }
}
