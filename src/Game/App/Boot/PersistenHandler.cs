using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.App.Boot;

/// <summary>Listens to the back key for as long as the game runs.</summary>
public sealed class PersistenHandler : Component
{
    /// <summary>null: the game is not up yet</summary>
    public static PersistenHandler? ins { get; private set; }

    public static void Init()
    {
        if (ins.Exists()) return;
        new GameObject("PersistenHandler") { With = [new PersistenHandler()] }.Persist();
    }

    protected override void OnCreated() => ins = this;

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }
}
