using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Server;

/// <summary>
/// The signed-in player's line to the business server, from the home screen on and through all games. A line that breaks is
/// made anew without end, and nobody is asked.
/// </summary>
public sealed class UserPlayer : KdEntity
{
    private const float ReconnectSeconds = 0.1f;

    private static readonly Color Yellow = new(1, 1, 0);
    private static readonly Slot<UserPlayer?> sole = new(static () => null);

    private Routine? reconnecting; // null: the line was never lost
    private Routine? question; // null: his record was not asked for yet
    private bool isLost;

    public UserPlayer()
    {
        ins = this;
        components.Add("PKComp", PKComp.Instance.Calls);
        components.Add("UserComp", UserComp.Instance.Calls);
        Calls = new()
        {
            { nameof(onAuthRes), onAuthRes }, { nameof(onAnyMessage), onAnyMessage },
            { nameof(onRequestAddFriend), onRequestAddFriend }, { nameof(onHasFriendTip), onHasFriendTip },
        };
        if (CommonConfig.Server is not null) GetUserInfo();
    }

    /// <summary>null: nobody is signed in</summary>
    public static UserPlayer? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>How often the server was asked again who plays; -1: no sign-in is under way</summary>
    public static int _RetryLoginByTokenCount => SignIn.Instance.Retries;

    /// <summary>A line that breaks is made anew.</summary>
    public bool canReconnnect { get; private set; } = true;

    /// <summary>The server has accepted the player, on the line that stands now.</summary>
    public bool loginAuthed { get; private set; }

    public bool hasGetUserInfo { get; private set; }

    /// <summary>The player's record may still come by itself.</summary>
    public bool AwaitsUserInfo => question is { IsDone: false };

    public TempData tempData { get; } = new();

    protected override CallTable Calls { get; }

    /// <summary>From the home screen on there is a session, if there can be one.</summary>
    public static void ConnectServer()
    {
        if (ins is { hasGetUserInfo: true } || CommonConfig.Server is null) return;
        AuthLoginMask.ins?.SetVisiable(true);
        // His record may not have come while he played, and nobody else asks for it.
        if (ins is { } session)
        {
            session.GetUserInfo();
            return;
        }

        // Whoever was away for a moment finds the same sign-in still under way.
        if (_RetryLoginByTokenCount >= 0) return;
        if (CommonConfig.businessServerWsURL == "") LoginByToken();
        else Begin();
    }

    /// <summary>Renews the token and begins a session. Whoever has none yet gets an account of his own for it.</summary>
    public static void LoginByToken() => SignIn.Instance.Begin();

    /// <summary>The player leaves, and chooses who plays next.</summary>
    public static void SignOut()
    {
        LoginToken.Delete();
        OwnAccount.IsLeft = true;
        SignIn.Instance.Stop();
        if (ins is { } session) session.Close();
        // Else the next one would play under his name until a server answers.
        else LoginMgr.Leave();
        Stage.Current.Scenes.Load("Login");
    }

    public static void InitLogReporter() => _ = InitReturnLogReporter();

    /// <returns>null: there is one already</returns>
    public static GameObject? InitReturnLogReporter() => LogReporter.Make();

    /// <summary>The first and the last day of the month, as "2026-03-01".</summary>
    public static string[] getDateArray()
    {
        var now = DateTimeOffset.FromUnixTimeMilliseconds(Stage.Current.Clock.UnixMilliseconds).ToLocalTime();
        var first = new DateOnly(now.Year, now.Month, 1);
        return [$"{first:yyyy-MM-dd}", $"{first.AddMonths(1).AddDays(-1):yyyy-MM-dd}"];
    }

    /// <summary>Asks for the player's record.</summary>
    public void GetUserInfo()
    {
        if (AwaitsUserInfo) return;
        question = TaskStarter.Start(Gate.Insist(LoginController.Instance.GetUserInfo, result =>
        {
            if (ins != this) return;
            // 0 is whoever plays without a server: nobody's answer may take the place of what he has reached.
            if (result.code == 0 && Json.Read<UserInfo>(result.DataText) is { id: > 0 } user) Apply(user);
            else AuthLoginMask.ins?.SetAutoRetryFail();
        }));
    }

    /// <summary>The player's record is here; only the first one counts.</summary>
    public void Apply(UserInfo user)
    {
        if (hasGetUserInfo) return;
        hasGetUserInfo = true;
        LoginMgr.Enter(user);
        AuthLoginMask.ins?.SetVisiable(false);
        if (IsDeveloper(user.nickname)) InitLogReporter();
        if (loginAuthed) CatchUp();
    }

    /// <summary>Ends the session for good.</summary>
    public void Close()
    {
        LoginMgr.Leave();
        End();
        Stage.Current.Log.Info("user player close");
    }

    public void authToken() => call("authToken2", [LoginToken.Value, Stage.Current.Scenes.Active.Name]);

    public void onAuthRes(bool res)
    {
        Stage.Current.Log.Info("onAuthRes," + res);
        loginAuthed = res;
        if (!res)
        {
            SignIn.Instance.handleAuthExpire();
            return;
        }

        SignIn.Instance.Confirm();
        if (hasGetUserInfo) CatchUp();
    }

    public void onAnyMessage(string text) => SideTipView.ShowTip(
        TextAutoLanguage2.GetTextByCNKey(text), text.EndsWith("失败", StringComparison.Ordinal) ? Yellow : Color.White);

    public void onRequestAddFriend()
    {
        var banner = PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey("tip_friend-receive-request"), Icons.Friends);
        banner.Add(new Button
        {
            OnClick = () =>
            {
                if (HomeMgr.ins is null || !ViewManager2.HasView(ViewManager2.Path_SocialView)) return;
                ViewManager2.ShowView(ViewManager2.Path_SocialView);
                banner.Destroy();
            },
        });
        tempData.hasFriendRequest = true;
    }

    public void onHasFriendTip() => tempData.hasFriendRequest = true;

    /// <summary>At the address that came with the token.</summary>
    internal static void Begin() => KdEngine.boot(CommonConfig.businessServerWsURL, new UserPlayer());

    /// <summary>Whoever plays stays who he is: the next session may be his, too.</summary>
    internal void End()
    {
        if (ins == this) ins = null;
        canReconnnect = false;
        reconnecting?.Stop();
        Line?.destroyTempEntity();
    }

    protected override void onLoad()
    {
        Stage.Current.Log.Info("UserPlayer onLoad()");
        authToken();
    }

    protected override void onReload()
    {
        Stage.Current.Log.Info("UserPlayer onReload()");
        isLost = false;
        authToken();
    }

    protected override void onDestroy()
    {
        loginAuthed = false;
        Outbox.Instance.Recall();
        Stage.Current.Log.Info("UserPlayer onDestroy()");
        Reconnect();
    }

    protected override void onMiss()
    {
        // It tries ten times a second: the log tells of the first one only.
        if (!isLost) Stage.Current.Log.Info("UserPlayer onMiss()");
        isLost = true;
        if (FirstVisit.IsAnother) AskAnew();
        else Reconnect();
    }

    /// <summary>Only the player can say whether he trusts another server: at home he is asked, as after a start.</summary>
    private void AskAnew()
    {
        End();
        CommonConfig.businessServerWsURL = "";
        ConnectServer();
    }

    private void Reconnect()
    {
        if (canReconnnect && reconnecting is not { IsDone: false }) reconnecting = TaskStarter.Start(ReconnenctServer());
    }

    private IEnumerator<Wait> ReconnenctServer()
    {
        yield return Wait.RealSeconds(ReconnectSeconds);
        KdEngine.reboot(this);
    }

    // A name that anybody can choose opens nothing, unless this machine says so.
    private static bool IsDeveloper(string nickname)
        => Stage.Current.Store.Text("ConsoleNickname") is { Length: > 0 } name && name == nickname
            && HomeMgr.ins is not null;

    /// <summary>What happened here while the server didn't listen.</summary>
    private void CatchUp()
    {
        Outbox.Instance.SendAll(this);
        UserComp.Instance.AskAgain();
    }

    /// <summary>What screens watch while the session lasts.</summary>
    public sealed class TempData
    {
        /// <summary>null: nobody watches</summary>
        public Action? onUpdate { get; set; }

        /// <summary>Somebody would like to be a friend.</summary>
        public bool hasFriendRequest
        {
            get;
            set
            {
                field = value;
                onUpdate?.Invoke();
            }
        }
    }
}
