using Fletchwise.App.Navigation;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Casting;

/// <summary>Speaks with the library that casts, from the first search until the television is let go.</summary>
public sealed class ScreenProjection : Component
{
    /// <summary>What the library says when a television wants its number first.</summary>
    public const string AsksForPassword = "请输入密码";

    // The last one needs a moment to end.
    private const double RestSeconds = 0.5;

    private static readonly Slot<Shared> shared = new(static () => new Shared());

    private readonly ICastLibrary library;
    private (string Uid, string Name)? _connectingDevice, _connectedDevice; // null: none
    private bool _authed, _browsing, _released;

    private ScreenProjection(ICastLibrary library) => this.library = library;

    /// <summary>null: nothing is cast, and no television is looked for</summary>
    public static ScreenProjection? ins { get => shared.Value.Ins; private set => shared.Value.Ins = value; }

    /// <summary>Makes what casts; null: this machine has nothing that does</summary>
    public static Func<ICastLibrary>? Library { get => shared.Value.Library; set => shared.Value.Library = value; }

    /// <summary>1: 720 lines, 2: 1080</summary>
    public static ref int mirrorResolutionID => ref shared.Value.Resolution;

    /// <summary>Does nothing right after the last one was let go: whoever needs it asks again.</summary>
    public static void Init()
    {
        if (ins is not null || Library is not { } library) return;
        if (Stage.Current.Clock.RealSeconds - shared.Value.ReleasedSeconds < RestSeconds) return;
        var holder = new GameObject(nameof(ScreenProjection));
        holder.Persist();
        ins = holder.Add(new ScreenProjection(library()));
    }

    public static void Release()
    {
        if (ins is not { } live) return;
        live._released = true;
        live.GameObject.Destroy();
        (ins, shared.Value.ReleasedSeconds) = (null, live.Clock.RealSeconds);
    }

    /// <summary>A television is being connected, or is.</summary>
    public bool HasDeviceInConnect() => _connectingDevice is not null || _connectedDevice is not null;

    public void StartBrowse()
    {
        if (!_authed || _browsing) return;
        _browsing = true;
        library.startBrowse();
    }

    public void StopBrowse()
    {
        if (!_browsing) return;
        _browsing = false;
        library.stopBrowse();
    }

    public void Connect(string uid, string name)
    {
        _connectingDevice = (uid, name);
        library.connect(uid);
    }

    public void setPassword(string text) => library.setPassword(text);
    public void StartMirror() => library.startMirror(mirrorResolutionID);
    public void GetConnectList() => library.getConnectList();

    protected override void OnStarted()
    {
        if (_released) return;
        MsgReceiver.ins.onMessage += Hear;
        library.initSDK();
    }

    protected override void OnDestroyed()
    {
        MsgReceiver.ins.onMessage -= Hear;
        library.unBindSdk();
    }

    private void Hear(string tag, string payload)
    {
        if (_released) return;
        switch (tag)
        {
            case "cast.onAuthSuccess":
                _authed = true;
                StartBrowse();
                break;
            case "cast.onBrowseStop":
                _browsing = false;
                if (!HasDeviceInConnect()) StartBrowse();
                break;
            case "cast.onConnect":
                (_connectedDevice, _connectingDevice) = (_connectingDevice, null);
                StartMirror();
                break;
            case "cast.onDisconnect":
                _connectingDevice = _connectedDevice = null;
                break;
            case "cast.onError":
                PopupMgr.ins.ShowTipTop(payload);
                break;
        }
    }

    private sealed class Shared
    {
        public ScreenProjection? Ins;
        public Func<ICastLibrary>? Library;
        public int Resolution = 2;
        public double ReleasedSeconds = -100;
    }
}
