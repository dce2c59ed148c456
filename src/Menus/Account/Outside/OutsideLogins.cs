/*
 * Offers the buttons for a chat app and for the platform's account, and turns what either answers
 * into a login token. A press passes MayAsk and goes to the helper of that service; the helper
 * later calls back with a code or an identity token, which is sent to the server. A good answer
 * goes to Enter, which hands the token to GoToHome, either at once or after a phone was bound.
 */
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Timing;

namespace Fletchwise.Menus.Account.Outside;

/// <summary>Signing in with an account that the player has elsewhere. A way that isn't open here isn't shown.</summary>
public sealed class OutsideLogins : Section
{
    private const long PressMilliseconds = 2000;
    private const float FarewellSeconds = 0.1f;
    private const string TabletEdition = "PadFletchwise";

    private readonly Button chat = new() { Name = "LoginByWX", Key = "login_chat" };
    private readonly Button platform = new() { Name = "LoginByApple", Key = "login_platform" };
    /// <summary>
    /// Each button has its own throttler, so a try with one service doesn't hold up the other.
    /// </summary>
    private readonly Throttler throttlerLoginWX = new(PressMilliseconds);
    private readonly Throttler throttlerLoginApple = new(PressMilliseconds);

    /// <summary>Gets the login token.</summary>
    public required Action<string> GoToHome { get; init; }

    public void LoginByWX()
    {
        if (MayAsk(throttlerLoginWX)) WeChatLoginHelper.Login();
    }

    /// <param name="loginCode">empty: the player changed his mind</param>
    public void OnWxLoginResp(string loginCode)
    {
        if (string.IsNullOrWhiteSpace(loginCode)) return;
        // Busy only from here on, while the server is asked. The time spent in the chat app isn't
        // marked, so a player who comes back without a code finds the button free.
        chat.IsBusy = true;
        Start(LoginController.Instance.LoginByWX_WithAppID(loginCode, WeChatLoginHelper.CurrentAppID, result =>
        {
            Log.Info($"wxlogin service rescode {result.code}, msg {result.msg}");
            chat.IsBusy = false;
            // Code 0 alone isn't enough: the data must also read as an OutsideLogin, or the player
            // is told that it failed.
            if (result.code == 0 && result.Read<OutsideLogin>() is { } login) Enter(login);
            else Complaints.Tell("wxlogin_fail");
        }));
    }

    public void LoginByApple()
    {
        if (MayAsk(throttlerLoginApple)) AppleLoginHelper.ins?.SignInWithAppleButtonPressed();
    }

    public void OnAppleLoginResp(string identityToken, string email, string fullName)
    {
        platform.IsBusy = true;
        Start(LoginController.Instance.LoginByApple(identityToken, email, fullName, result =>
        {
            Log.Info($"LoginByApple service rescode {result.code}, msg {result.msg}");
            platform.IsBusy = false;
            if (result.code == 0 && result.Read<OutsideLogin>() is { } login)
            {
                Enter(login);
                return;
            }

            Complaints.Tell("appleLogin_fail");
            // A refused account must not leave its key behind, because AccountDeleting takes a
            // stored key as the sign to go through the platform.
            AppleLoginHelper.ins?.DeleteAppleKey();
        }));
    }

    public void OnAppleLoginError()
    {
        platform.IsBusy = false;
        Complaints.Tell("appleLogin_fail");
    }

    protected override Element Build()
    {
        (chat.Clicked, platform.Clicked) = (LoginByWX, LoginByApple);
        // Visibility is settled once, while the section is built, so the chat app and the platform
        // helper have to be in place before that.
        chat.IsVisible = CommonConfig.AppArea == 0 && WeChatLoginHelper.IsWechatInstalled();
        platform.IsVisible = AppleLoginHelper.ins is { bSupportedPlatform: true };
        if (WeChatLoginHelper.App is { IsInstalled: true } app)
        {
            // The server is sent CurrentAppID along with the code, so the id has to be set before
            // anyone presses. An application identifier that contains PadFletchwise gets the
            // tablet id, any other the plain one.
            var isForTablets = CommonConfig.ApplicationIdentifier.Contains(TabletEdition);
            WeChatLoginHelper.InitWeChat(isForTablets ? app.TabletAppId : app.AppId, "");
        }

        return new Row { IsEven = true, IsVisible = chat.IsVisible || platform.IsVisible, Children = [chat, platform] };
    }

    /// <summary>
    /// The agreement is asked first, so that a press without it doesn't use up the two seconds.
    /// </summary>
    private static bool MayAsk(Throttler presses) => AgreenmentOption.IsGiven() && presses.LetsThrough();

    private void Enter(OutsideLogin login)
    {
        if (login.needBindPhone) BindPhone(login.token);
        else GoToHome(login.token);
    }

    /// <summary>The token is worth nothing before the account has a phone. Whoever closes the dialog is not signed in.</summary>
    private void BindPhone(string token)
    {
        var dialog = RelateValidateView.InitForPhone2();
        // The player isn't signed in yet, so the token itself tells the server whose phone is
        // saved. Only after success, and a tenth of a second later, does the same token go on to
        // GoToHome.
        dialog.Bind(
            (phone, timestamp, sign, answer) => UserController.Instance.SavePhone2(token, phone, timestamp, sign, answer),
            _ => After(FarewellSeconds, () => GoToHome(token)).Unscaled());
        dialog.Open(this);
    }
}
