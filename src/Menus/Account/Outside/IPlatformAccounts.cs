namespace Fletchwise.Menus.Account.Outside;

/// <summary>The accounts of the platform that the game runs on.</summary>
public interface IPlatformAccounts
{
    /// <summary>Asks its user, and answers during an <see cref="Update"/>.</summary>
    /// <param name="failed">gets the reason, for the log</param>
    void SignIn(Action<PlatformCredential> signedIn, Action<string> failed);

    /// <summary>Hands over what has come in the meantime.</summary>
    void Update();
}
