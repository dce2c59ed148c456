using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Lends its frames and its sequences to those who hang on no object.</summary>
public sealed class MonoManager : MonoSingleton<MonoManager>
{
    private event Action? updateEvent;

    public void AddUpdateListen(Action action) => updateEvent += action;

    public void RemoveUpdateListen(Action action) => updateEvent -= action;

    protected override void OnFrame() => updateEvent.Tell();
}
