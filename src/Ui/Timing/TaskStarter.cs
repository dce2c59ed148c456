/*
 * Hosts sequences on one shared object, made at the first request, so that a caller such as
 * Debouncer need not be a component itself.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Timing;

/// <summary>Runs sequences for plain objects. They go on when the scene changes.</summary>
public sealed class TaskStarter : Component
{
    private static readonly Slot<TaskStarter> sole = new(Make);

    public static TaskStarter GetInstance() => sole.Value;

    /// <summary>
    /// The cast reaches the inherited Start, which this static one hides.
    /// </summary>
    public static new Routine Start(IEnumerator<Wait> enumerator) => ((Component)GetInstance()).Start(enumerator);

    public static void Stop(Routine task) => task.Stop();

    private static TaskStarter Make()
    {
        var starter = new GameObject(nameof(TaskStarter)).Add<TaskStarter>();
        starter.GameObject.Persist();
        return starter;
    }
}
