namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Drills tell what happens under a key, and screens listen; neither knows the other.</summary>
public sealed class EventCenter : BaseManager<EventCenter>
{
    /// <summary>For those who listen until they say goodbye.</summary>
    public const int Infinity = 999999;

    private readonly Dictionary<string, EventHandlerItem> eventsDic = new(StringComparer.Ordinal);

    /// <param name="time">how many events he hears; 0 or less: one</param>
    public void RegisterEvent(string key, EventHandler handler, int time = Infinity)
    {
        if (!eventsDic.TryGetValue(key, out var item)) eventsDic[key] = item = new EventHandlerItem();
        item.Add(handler, time);
    }

    /// <summary>However often he was registered.</summary>
    public void UnregisterEvent(string key, EventHandler handler) => eventsDic.GetValueOrDefault(key)?.Remove(handler);

    public void RunEvent(string key, BaseEventData? eventData = null)
        => eventsDic.GetValueOrDefault(key)?.EventHandlerTrigger(eventData);

    public void DeleteEventByKey(string key) => eventsDic.Remove(key);

    public void Reset() => eventsDic.Clear();
}
