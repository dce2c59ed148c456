/*
 * Asks the platform to sign its user in, for two purposes: to enter the game and to delete an
 * account. Both go through SignIn, and the answers arrive while OnFrame drives the manager. For
 * entering, the identity token is passed to the login view's Outside section; for deleting, the
 * authorization code goes to the server. The platform's number of the user is kept in the store in
 * between, and shows later that the player came this way.
 */
using System.Text;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Account.Outside;

/// <summary>Signing in with the account of the platform. It outlives its scene.</summary>
/// <param name="_appleAuthManager">null: the platform has no such accounts, as a desktop</param>
public sealed class AppleLoginHelper(IPlatformAccounts? _appleAuthManager) : Component
{
    public const string AppleUserIdKey = "AppleUserId";

    private static readonly Slot<AppleLoginHelper?> sole = new(static () => null);

    /// <summary>null: nobody made one yet</summary>
    public static AppleLoginHelper? ins { get => sole.Value; private set => sole.Value = value; }

    public bool bSupportedPlatform => _appleAuthManager is not null;

    public void SignInWithAppleButtonPressed() => SignIn(
        credential =>
        {
            // Stored before the server has judged the token. OutsideLogins deletes it again if the
            // server refuses.
            Stage.Store.Set(AppleUserIdKey, credential.User);
            if (credential.IdentityToken is not { } token) return;
            var (email, name) = (credential.Email ?? "", credential.FullName ?? "");
            LoginView.ins?.Outside.OnAppleLoginResp(Encoding.UTF8.GetString(token), email, name);
        },
        () => LoginView.ins?.Outside.OnAppleLoginError());

    /// <summary>For an account that is deleted: the platform forgets the game.</summary>
    /// <param name="success">doesn't wait for the server</param>
    public void SignInWithAppleButtonPressedDelete(Action success, Action fail) => SignIn(
        credential =>
        {
            // The key goes only when the server reports code 0. The request runs on this
            // component, which persists, so it doesn't depend on the screen that asked.
            if (credential.AuthorizationCode is { } code)
                Start(LoginController.Instance.DdeleteUserByApple(Encoding.UTF8.GetString(code), result =>
                {
                    Log.Info($"DdeleteUserByApple service rescode {result.code}, msg {result.msg}");
                    if (result.code == 0) DeleteAppleKey();
                }));
            success();
        },
        fail);

    public bool HasAppleKey() => Stage.Store.Has(AppleUserIdKey);

    public void DeleteAppleKey() => Stage.Store.Delete(AppleUserIdKey);

    protected override void OnCreated()
    {
        // In standalone mode ins stays null, which hides the platform button and makes calls
        // through ins do nothing.
        if (CommonConfig.StandaloneMode) return;
        GameObject.Persist();
        GameObject.Name = nameof(AppleLoginHelper);
        ins = this;
    }

    /// <summary>
    /// The manager hands over its answers only during Update, so without this call neither callback
    /// would run.
    /// </summary>
    protected override void OnFrame() => _appleAuthManager?.Update();

    private void SignIn(Action<PlatformCredential> signedIn, Action failed) => _appleAuthManager?.SignIn(signedIn, reason =>
    {
        Log.Warning($"The platform did not sign its user in: {reason}");
        failed();
    });
}
