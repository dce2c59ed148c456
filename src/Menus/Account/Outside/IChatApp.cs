namespace Fletchwise.Menus.Account.Outside;

/// <summary>The app of a chat service on the same machine, which knows its user.</summary>
public interface IChatApp
{
    bool IsInstalled { get; }

    /// <summary>What its service calls the game.</summary>
    string AppId { get; }

    /// <summary>What its service calls the edition for tablets.</summary>
    string TabletAppId { get; }

    /// <summary>Opens it. The code with which it answers goes to <see cref="WeChatLoginHelper.OnLoginResp"/>.</summary>
    void Login();
}
