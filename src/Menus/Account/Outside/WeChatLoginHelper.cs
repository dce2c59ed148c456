using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Account.Outside;

/// <summary>Signing in with what a chat app knows of the player.</summary>
public static class WeChatLoginHelper
{
    private static readonly Slot<Connection> Here = new(static () => new());

    /// <summary>null: there is none, as on a desktop</summary>
    public static IChatApp? App { get => Here.Value.App; set => Here.Value.App = value; }

    /// <summary>What the chat service calls this edition of the game; empty: it was not begun</summary>
    public static string CurrentAppID => Here.Value.AppId;

    public static bool IsWechatInstalled() => App is { IsInstalled: true };

    /// <param name="universalLink">only other platforms need it</param>
    public static void InitWeChat(string appId, string universalLink) => Here.Value.AppId = appId;

    public static void Login() => App?.Login();

    public static void OnLoginResp(string code) => LoginView.ins?.Outside.OnWxLoginResp(code);

    private sealed class Connection
    {
        public IChatApp? App;
        public string AppId = "";
    }
}
