namespace Fletchwise.Games.Simulator.Kit;

/// <param name="data">null: the event has nothing more to say</param>
public delegate void EventHandler(BaseEventData? data);
