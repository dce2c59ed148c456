using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>The way to a session: asks the server who plays, and begins anew where it refuses.</summary>
internal sealed class SignIn : Singleton<SignIn>
{
    private const float FarewellSeconds = 1.5f;

    private Routine? question; // null: the server was not asked yet
    // Once: a server that takes the secret and then refuses its token would hear from the game for ever.
    private bool hasTriedSecret;

    /// <summary>How often it was asked again; -1: no sign-in is under way</summary>
    public int Retries { get; private set; } = -1;

    public void Begin() => question = TaskStarter.Start(Gate.Insist(Ask, Take));

    /// <summary>Another player is next: a late answer would sign in the one before.</summary>
    public void Stop()
    {
        question?.Stop();
        Retries = -1;
    }

    /// <summary>The server has accepted the token.</summary>
    public void Confirm() => hasTriedSecret = false;

    /// <summary>The token is worth nothing any more.</summary>
    public void handleAuthExpire()
    {
        LoginToken.Delete();
        UserPlayer.ins?.End();
        if (OwnAccount.Exists && !OwnAccount.IsLeft && !hasTriedSecret)
        {
            // The game knows the secret: the player need not hear of it.
            hasTriedSecret = true;
            Begin();
        }
        // What is played now counts: at home the player signs in again, and is asked there.
        else if (HomeMgr.ins is not null) SendToLogin();
    }

    private IEnumerator<Wait> Ask(Action<RequestResult> callback)
    {
        Retries++;
        if (Retries > 0) AuthLoginMask.ins?.SetRetryCount(Retries);
        return FirstVisit.Greet(AskForToken);

        IEnumerator<Wait> AskForToken() => LoginToken.Value != "" || OwnAccount.IsLeft
            ? LoginController.Instance.LoginByToken(callback)
            : OwnAccount.SignIn(callback);
    }

    private void Take(RequestResult result)
    {
        Retries = -1;
        if (!result.IsAnswered)
        {
            AuthLoginMask.ins?.SetAutoRetryFail();
            if (result.msg is { } reason) AuthLoginMask.ins?.SetText(reason);
        }
        else if (result.code == 0 && LoginToken.Keep(result.DataText)) UserPlayer.Begin();
        else handleAuthExpire();
    }

    private void SendToLogin()
    {
        const string Expired = "登录认证过期";
        if (AuthLoginMask.ins is { } mask && mask.IsVisiable()) mask.SetText(Expired);
        else PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey(Expired));
        var stage = Stage.Current;
        stage.Tweens.After(FarewellSeconds, () =>
        {
            // Whoever has begun a game meanwhile plays it.
            if (HomeMgr.ins is null) return;

            if (stage.Scenes.Has("Login")) stage.Scenes.Load("Login");
            else Begin();
        });
    }
}
