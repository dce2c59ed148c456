using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>All who listen to one event, in the order in which they came.</summary>
internal sealed class EventHandlerItem
{
    private readonly List<EventInfo> eventInfos = [];
    private EventHandler? action; // all of them joined, as they stood when an event begins; null: nobody

    public void Add(EventHandler handler, int time)
    {
        eventInfos.Add(new EventInfo(handler, time));
        action += handler;
    }

    /// <summary>However often he listens.</summary>
    public void Remove(EventHandler handler)
    {
        for (var i = eventInfos.Count - 1; i >= 0; i--)
            if (eventInfos[i].action == handler)
                Drop(i);
    }

    public void EventHandlerTrigger(BaseEventData? eventData)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(action))
        {
            try { handler(eventData); }
            catch (Exception exception)
            {
                Stage.Current.Log.Error($"A listener in {handler.Method.DeclaringType?.Name} failed", exception);
            }
        }

        for (var i = eventInfos.Count - 1; i >= 0; i--)
            if (eventInfos[i].time != EventCenter.Infinity && --eventInfos[i].time < 1)
                Drop(i);
    }

    private void Drop(int index)
    {
        action -= eventInfos[index].action;
        eventInfos.RemoveAt(index);
    }
}
