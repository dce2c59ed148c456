/*
 * Joins the listeners for each step of a run into one delegate, called in the order they were
 * added; a step without listeners is passed over.
 */
namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Hears of the steps of a run.</summary>
public sealed class BaseTrainCallBack
{
    private readonly Dictionary<TrainEventType, TrainEvent> m_TrainEvents = [];

    public void AddTrainCallBack(TrainEventType type, TrainEvent callback)
        => m_TrainEvents[type] = m_TrainEvents.GetValueOrDefault(type) + callback;

    public void RemoveTrainCallBack(TrainEventType type, TrainEvent callback)
    {
        // Taking away the last listener leaves null, so the entry goes too.
        if (m_TrainEvents.GetValueOrDefault(type) - callback is { } rest) m_TrainEvents[type] = rest;
        else m_TrainEvents.Remove(type);
    }

    public void TriggerTrainEvent(TrainEventType type, BaseTrainHandle handle)
        => m_TrainEvents.GetValueOrDefault(type)?.Invoke(handle);
}
