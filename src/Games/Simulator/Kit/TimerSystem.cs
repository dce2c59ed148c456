using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Counts down in game time, and calls whoever waits.</summary>
public sealed class TimerSystem : MonoSingleton<TimerSystem>
{
    private const int Decimals = 3;

    private readonly List<TimeTask> m_TimerTaskList = [];
    private int current = -1; // the task whose turn it is; -1: none

    public TimeTask AddTimeTask(Action? callback, double delay, int count)
    {
        var task = new TimeTask(callback, delay, count);
        m_TimerTaskList.Add(task);
        return task;
    }

    /// <returns>false: it isn't counted any more</returns>
    public bool RemoveTimeTask(TimeTask? task)
    {
        var index = task is null ? -1 : m_TimerTaskList.IndexOf(task);
        if (index < 0) return false;
        m_TimerTaskList.RemoveAt(index);
        // So that nobody is passed over.
        if (index <= current) current--;
        return true;
    }

    protected override void OnFrame()
    {
        for (current = 0; current < m_TimerTaskList.Count; current++)
        {
            var task = m_TimerTaskList[current];
            // Rounded: ten frames of a tenth are a second.
            if (Math.Round(task.remainingTime, Decimals) <= 0 && !GoesOn(task)) continue;
            if (!task.pause) task.remainingTime -= Clock.FrameSeconds;
        }

        current = -1;
    }

    /// <returns>false: this was the last time</returns>
    private bool GoesOn(TimeTask task)
    {
        task.callBack.Tell();
        if (current < 0 || m_TimerTaskList[current] != task) return false;
        if (task.count == 1) return !RemoveTimeTask(task);
        if (task.count != 0) task.count--;
        task.remainingTime = task.delay;
        return true;
    }
}
