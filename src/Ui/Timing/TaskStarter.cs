using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Timing;

/// <summary>Runs sequences for plain objects. They go on when the scene changes.</summary>
public sealed class TaskStarter : Component
{
    private static TaskStarter? s_Instance;

    public static TaskStarter GetInstance()
    {
        if (s_Instance.Alive() is { } living) return living;
        s_Instance = new GameObject(nameof(TaskStarter)).Add<TaskStarter>();
        s_Instance.GameObject.Persist();
        return s_Instance;
    }

    public static new Routine Start(IEnumerator<Wait> enumerator) => ((Component)GetInstance()).Start(enumerator);

    public static void Stop(Routine task) => task.Stop();

    protected override void OnDestroyed()
    {
        if (s_Instance == this) s_Instance = null;
    }
}
