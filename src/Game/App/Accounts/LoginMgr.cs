using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.App.Accounts;

/// <summary>Who plays.</summary>
public sealed class LoginMgr : Component
{
    public const string LoginTokenKey = "LoginToken";

    // Without login there is one player, whose record lies on this machine.
    private static readonly PerStage<UserInfo> User = new(() => UserInfo.LoadLocal(0) ?? new UserInfo());

    public static UserInfo myUserInfo
    {
        get => User.Value;
        set => User.Value = value;
    }

    /// <summary>null: nobody is signed in</summary>
    public static ISession? Session { get; set; }

    /// <summary>Begins the session with the stored token; null: there is no server to sign in to</summary>
    public static Action? ConnectServer { get; set; }

    public static bool HasToken() => Stage.Current.Store.Text(LoginTokenKey) != "";
}
