using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>A service that needs no scene, and stays for the whole run once somebody has asked for it.</summary>
public abstract class BaseManager<T> where T : BaseManager<T>, new()
{
    private static readonly Slot<T> instance = new(static () => new T());

    public static T GetInstance() => instance.Value;
}
