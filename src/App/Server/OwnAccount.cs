using System.Security.Cryptography;
using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>The account of a player who never registered: the game made it, and keeps its secret for him.</summary>
public static class OwnAccount
{
    private const int NameBytes = 10, SecretBytes = 24;
    private const double PatienceSeconds = 5;

    private static Store Store => Stage.Current.Store;

    private static string NameKey => CommonConfig.KeyAtServer("OwnAccount");

    private static string SecretKey => CommonConfig.KeyAtServer("OwnAccountSecret");

    private static string KnownKey => CommonConfig.KeyAtServer("OwnAccountIsKnown");

    private static string PlayerKey => CommonConfig.KeyAtServer("OwnAccountPlayer");

    private static string LeftKey => CommonConfig.KeyAtServer("OwnAccountIsLeft");

    public static bool Exists => Store.Has(NameKey);

    /// <summary>The player signed out, or in with a name of his own: the game may not go back by itself.</summary>
    public static bool IsLeft
    {
        get => Store.Whole(LeftKey) == 1;
        internal set => Store.Set(LeftKey, value ? 1 : 0);
    }

    /// <summary>Whose it is; 0: the server has not told yet</summary>
    internal static int Player
    {
        get => Store.Whole(PlayerKey, IsLeft ? 0 : LoginMgr.myUserInfo.id);
        set => Store.Set(PlayerKey, value);
    }

    /// <summary>
    /// The player takes it again, or for the first time, if the server lets him in. Where there is no answer he plays, too, and
    /// the home screen goes on asking.
    /// </summary>
    /// <param name="callback">code 0: he may go home; else what the server has against it</param>
    public static IEnumerator<Wait> Return(Action<RequestResult> callback)
    {
        RequestResult? answer = null;
        var asking = TaskStarter.Start(FirstVisit.Greet(() => SignIn(result => answer = result)));
        var end = Stage.Current.Clock.RealSeconds + PatienceSeconds;
        yield return Wait.For(() => answer is not null || Stage.Current.Clock.RealSeconds > end);
        asking.Stop();
        if (answer is { IsAnswered: true, code: not 0 })
        {
            callback(answer);
            yield break;
        }

        LoginToken.Delete();
        LoginMgr.GoOnAs(Player);
        IsLeft = false;
        if (answer is { code: 0 }) LoginToken.Keep(answer.DataText);
        callback(new RequestResult { code = 0 });
    }

    /// <summary>The player has deleted it, or nobody can open it any more: the game makes another one next time.</summary>
    internal static void Forget()
    {
        Store.Delete(NameKey);
        Store.Delete(SecretKey);
        Store.Delete(KnownKey);
        Store.Delete(PlayerKey);
    }

    /// <summary>Brings a login token. Where the server doesn't know the account, it is made first.</summary>
    internal static IEnumerator<Wait> SignIn(Action<RequestResult> callback)
    {
        if (Exists && Store.Secret(SecretKey) == "")
        {
            if (Store.AreSecretsStuck)
            {
                Stage.Current.Log.Error("The player's account can't be opened now: the key to his secrets can't be read");
                callback(new RequestResult());
                yield break;
            }

            // On another machine nobody can open its secret any more.
            Heritage.Leave(Player);
            Forget();
        }

        if (!Exists) Invent();
        var (name, secret) = (Store.Text(NameKey), Store.Secret(SecretKey));
        var answer = new RequestResult();
        if (Store.Whole(KnownKey) == 1)
        {
            yield return TaskStarter.Start(LoginController.Instance.LoginNormal(name, secret, result => answer = result));
            if (!answer.IsAnswered || answer.code == 0)
            {
                callback(answer);
                yield break;
            }

            // The server has lost its accounts: this one is made anew, with the same secret.
            Store.Set(KnownKey, 0);
            Heritage.Leave(Player);
        }

        var made = new RequestResult();
        yield return TaskStarter.Start(LoginController.Instance.Register(name, secret, result => made = result));
        if (!made.IsAnswered)
        {
            callback(made);
            yield break;
        }

        // Also when refused: perhaps the game was ended before it heard that the account is made. Then its secret fits.
        yield return TaskStarter.Start(LoginController.Instance.LoginNormal(name, secret, result => answer = result));
        if (answer.code == 0) Store.Set(KnownKey, 1);
        // Why it was not made says more than that nobody of this name is known.
        callback(answer.code != 0 && answer.IsAnswered && made.code != 0 ? made : answer);
    }

    private static void Invent()
    {
        Store.Set(NameKey, "player-" + Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(NameBytes)));
        Store.SetSecret(SecretKey, Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(SecretBytes)));
        // The server may know it in a moment: from then on nobody else can open it.
        Store.Save();
    }
}
