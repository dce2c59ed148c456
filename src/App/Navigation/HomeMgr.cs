using Fletchwise.App.Accounts;
using Fletchwise.App.Boot;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Navigation;

/// <summary>Opens the home screen and what belongs to it. The scene says which screens these are.</summary>
public sealed class HomeMgr : Component
{
    private static readonly Slot<HomeMgr?> sole = new(static () => null);
    private static readonly Slot<bool> opensOtherView = new(static () => false);
    private static readonly Slot<string> otherView = new(static () => "");

    /// <summary>null: the home scene doesn't stand</summary>
    public static HomeMgr? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>A game wants another page to be opened at home.</summary>
    public static ref bool bOpenOtherView => ref opensOtherView.Value;

    public static ref string openName => ref otherView.Value;

    /// <summary>Shows the home screen, and again what waits from before the last game.</summary>
    public required Action<ViewMgr> Open { get; init; }

    /// <summary>Hides what stays alive while games run.</summary>
    public required Action<ViewMgr> Close { get; init; }

    protected override void OnCreated()
    {
        ins = this;
        PersistenHandler.Init();
        Open(ViewMgr.Instance);
    }

    protected override void OnStarted()
    {
        if (!CommonConfig.StandaloneMode) UserPlayer.ConnectServer();
    }

    protected override void OnDestroyed()
    {
        if (!ViewMgr.HasInstance()) return;
        ViewMgr.Instance.DestroyAllViewsExcludeDontDestroy();
        Close(ViewMgr.Instance);
    }
}
