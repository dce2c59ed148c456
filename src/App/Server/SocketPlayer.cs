using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Server;

/// <summary>Tells the other player of a match what happens here, and hears what happens there.</summary>
public sealed class SocketPlayer : SocketIOClient
{
    private static readonly Slot<SocketPlayer?> sole = new(static () => null);

    public SocketPlayer() => Calls = new()
    {
        { nameof(OnRoomReadyComplete), OnRoomReadyComplete }, { nameof(OnReceivePKGameData), OnReceivePKGameData },
    };

    /// <summary>null: no match is played online</summary>
    public static SocketPlayer? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Both players are in the room.</summary>
    public Action? onRoomReadyComplete { get; set; }

    /// <summary>A key, and what belongs to it.</summary>
    public Action<string, string>? onReceivePKGameData { get; set; }

    /// <summary>The result stands: whoever leaves now disturbs nobody.</summary>
    public bool isGameOver { get; set; }

    protected override CallTable Calls { get; }

    public static SocketPlayer NewInstance() => new GameObject("SocketPlayer").Add<SocketPlayer>();

    public void RequestEnterRoom() => call("RequestEnterRoom", GlobalData.roomKey);

    /// <param name="data">a record travels as the text of its JSON</param>
    public void UploadPKGameData(string key, object? data) => call("UploadPKGameData", key, data);

    public void OnRoomReadyComplete(int playerIndexInRoom)
    {
        Log.Info($"OnRoomReadyComplete, playerIndexInRoom: {playerIndexInRoom}");
        onRoomReadyComplete?.Invoke();
    }

    public void OnReceivePKGameData(string key, string data) => onReceivePKGameData?.Invoke(key, data);

    protected override void OnCreated() => ins = this;

    protected override void OnStarted() => connectServer(CommonConfig.gamePKServerWsURL);

    protected override void onLoad()
    {
        Log.Info("onLoad");
        RequestEnterRoom();
    }

    protected override void onReload() => Log.Info("onReload");

    protected override void onDestroy()
    {
        Log.Info("onDestroy");
        if (!isGameOver) EndMatch();
    }

    // Without the room there will never be a match.
    protected override void onMiss()
    {
        Log.Info("onMiss");
        if (!isGameOver) EndMatch();
    }

    private void EndMatch()
    {
        PopupMgr.ins.ShowBGTip(TextAutoLanguage2.GetTextByCNKey("某方退出或掉线，联机游戏终止！"));
        Stage.Scenes.Load("Home");
    }
}
