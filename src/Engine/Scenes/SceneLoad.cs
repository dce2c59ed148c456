using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Scenes;

/// <summary>A scene on its way. It stops at 0.9 until it may become the active one.</summary>
public sealed class SceneLoad : IOperation
{
    private readonly Task preparation;

    internal SceneLoad(string name, Task preparation) => (Name, this.preparation) = (name, preparation);

    public string Name { get; }

    public bool MayActivate { get; set; } = true;

    public float Progress => IsDone ? 1 : IsPrepared ? 0.9f : 0;

    public bool IsDone { get; internal set; }

    /// <summary>Holds this thread until the scene can be built: a game without a window runs ahead of other threads.</summary>
    internal void AwaitPreparation() => ((IAsyncResult)preparation).AsyncWaitHandle.WaitOne();

    internal bool IsPrepared => preparation.IsCompleted;

    internal Exception? Failure => preparation.Exception?.GetBaseException();
}
