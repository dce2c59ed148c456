/*
 * Puts together the form for each account action and hands it to Gate, which posts it once the
 * returned sequence is started and then gives the callback one result. Forms are filled when the
 * method is called, so the login token, region and picture are those of that moment, even if the
 * sequence starts later. The transfer kind decides what a failed transfer brings: a plain one
 * still has the reply's text parsed, a guarded one carries just the failure, and an explained one
 * has a message in words. Leaderboard requests are checked here first, and a refusal reaches the
 * callback in the same way as an answer.
 */
using Fletchwise.App.Settings;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Accounts at the gate server. Nothing is sent before the sequence is started.</summary>
public sealed class LoginController : Singleton<LoginController>
{
    /// <summary>
    /// Goes out as "tokenType" beside the login token, with avatars and leaderboards; the other
    /// requests that carry the token send no type.
    /// </summary>
    private const string TokenOfAClient = "client";

    /// <summary>
    /// Read anew for each form, so a change of server counts from the next call on, while a
    /// sequence that already exists keeps the old value.
    /// </summary>
    private static int Region => CommonConfig.serverIndex;

    /// <summary>Brings the login token, as all ways to sign in do.</summary>
    public IEnumerator<Wait> LoginNormal(string username, string password, Action<RequestResult>? callback)
    {
        // This method is no iterator itself: the line is logged at the call, even if the sequence
        // is never started.
        Stage.Current.Log.Info("LoginNormal:" + username);
        // Plain transfer, so the body is parsed even when the status is an error, and the server's
        // own reason can reach the callback. The default patience of 100 seconds applies.
        return Gate.Post("/gameLogin/loginNormal",
            new Form { { "username", username }, { "password", password }, { "serverIndex", Region } }, callback);
    }

    /// <param name="timestamp">of the proof that the number is the player's, as is <paramref name="sign"/></param>
    public IEnumerator<Wait> LoginByPhone(string phone, long timestamp, string sign, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/loginByPhone",
            new Form { { "phone", phone }, { "timestamp", timestamp }, { "sign", sign } }, callback);

    /// <summary>Brings an <see cref="OutsideLogin"/>.</summary>
    public IEnumerator<Wait> LoginByWX(string loginCode, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/loginByWX",
            new Form { { "loginCode", loginCode }, { "serverIndex", Region } }, callback, Transfer.Guarded, Gate.ShortSeconds);

    /// <summary>Brings an <see cref="OutsideLogin"/>.</summary>
    public IEnumerator<Wait> LoginByWX_WithAppID(string loginCode, string appid, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/loginAppIDByWX",
            new Form { { "loginCode", loginCode }, { "serverIndex", Region }, { "appid", appid } }, callback,
            Transfer.Guarded, Gate.ShortSeconds);

    /// <summary>Brings an <see cref="OutsideLogin"/>.</summary>
    public IEnumerator<Wait> LoginByApple(string identityToken, string email, string fullName, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/loginByApple",
            new Form
            {
                { "identityToken", identityToken }, { "email", email }, { "fullName", fullName }, { "serverIndex", Region },
            },
            callback, Transfer.Guarded, Gate.ShortSeconds);

    /// <summary>
    /// The identity token says whose account is meant; the login token isn't sent.
    /// </summary>
    public IEnumerator<Wait> DdeleteUserByApple(string identityToken, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/deleteUserByApple",
            new Form { { "identityToken", identityToken }, { "serverIndex", Region } }, callback,
            Transfer.Guarded, Gate.ShortSeconds);

    /// <summary>Renews the login token.</summary>
    public IEnumerator<Wait> LoginByToken(Action<RequestResult>? callback)
    {
        // Taken before the request, as the lambda below runs when the answer comes: it logs to the
        // stage that was current at the call. The scene name in the form is from the same moment.
        var stage = Stage.Current;
        // The callback is wrapped, so that a failure is logged whether or not the caller passed
        // one.
        return Gate.Post("/gameLogin/loginByToken",
            new Form { { "token", LoginToken.Value }, { "sceneName", stage.Scenes.Active.Name }, { "serverIndex", Region } },
            result =>
            {
                // Only logs. Nothing is tried again here; whoever wants that can pass this method
                // through Gate.Insist.
                if (result.code == RequestResult.NotReached)
                    stage.Log.Error($"LoginByToken Request Fail: {result.Failure}");
                // The result goes on unchanged in both cases, so the caller still has to look at
                // its code.
                callback?.Invoke(result);
            },
            Transfer.Guarded, Gate.ShortSeconds);
    }

    /// <summary>Brings the player's record, as a text that holds its JSON.</summary>
    public IEnumerator<Wait> GetUserInfo(Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/getUserInfo", new Form { { "token", LoginToken.Value } }, callback,
            Transfer.Guarded, Gate.ShortSeconds);

    /// <summary>
    /// Needs no proof of a phone number or an address, unlike Register2.
    /// </summary>
    public IEnumerator<Wait> Register(string username, string password, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/register",
            new Form { { "username", username }, { "password", password }, { "serverIndex", Region } }, callback);

    /// <param name="timestamp">of the proof that the address is the player's, as is <paramref name="sign"/></param>
    /// <param name="bound">of an e-mail address beside the phone number that the account is made of; null: there is none</param>
    public IEnumerator<Wait> Register2(
        string username, string password, string email, string phone, long timestamp, string sign,
        Action<RequestResult>? callback, Proof? bound = null)
    {
        // "timestamp" and "sign" belong together: both come from the same proof, and must be
        // passed on as they were received.
        var form = new Form
        {
            { "username", username }, { "password", password }, { "email", email }, { "phone", phone },
            { "serverIndex", Region }, { "timestamp", timestamp }, { "sign", sign },
        };
        // The second proof has field names of its own, as "timestamp" and "sign" are taken by the
        // first. Without it both fields are missing from the form, not empty.
        if (bound is not null)
        {
            form.Add("emailtimestamp", bound.timestamp);
            form.Add("emailsign", bound.sign);
        }

        return Gate.Post("/gameLogin/register2", form, callback);
    }

    /// <summary>
    /// Username and password say whose record it is, not the login token, so the caller must still
    /// have the password at hand.
    /// </summary>
    public IEnumerator<Wait> CompleteUserInfo(
        string username, string password, string nickname, int gender, string birthday,
        string countryCode, string stateCode, string cityCode, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/completeUserInfo",
            new Form
            {
                { "username", username }, { "password", password }, { "nickname", nickname }, { "gender", gender },
                { "birthday", birthday }, { "countryCode", countryCode }, { "stateCode", stateCode }, { "cityCode", cityCode },
            },
            callback);

    /// <summary>Brings a list of <see cref="ProvenName"/>.</summary>
    public IEnumerator<Wait> ListUsernamesByEmail(string email, long timestamp, string sign, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/listUsernamesByEmail",
            new Form { { "email", email }, { "timestamp", timestamp }, { "sign", sign } }, callback);

    /// <summary>Brings a list of <see cref="ProvenName"/>.</summary>
    public IEnumerator<Wait> ListUsernamesByPhone(string phone, long timestamp, string sign, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/listUsernamesByPhone",
            new Form { { "phone", phone }, { "timestamp", timestamp }, { "sign", sign } }, callback);

    /// <summary>
    /// The proof comes first here, and its sign before its timestamp, the other way round than in
    /// the methods above.
    /// </summary>
    public IEnumerator<Wait> ResetPassword(
        string sign, long timestamp, string username, string password, Action<RequestResult>? callback)
        => Gate.Post("/gameLogin/resetPassword",
            new Form { { "sign", sign }, { "timestamp", timestamp }, { "username", username }, { "password", password } },
            callback);

    /// <summary>Brings an <see cref="UploadedAvatar"/>.</summary>
    public IEnumerator<Wait> UploadAvatar(Texture texture, Action<RequestResult>? callback)
        => Gate.Post("/ArclumeSDK/uploadAvatar",
            new Form
            {
                { "token", LoginToken.Value }, { "tokenType", TokenOfAClient },
                { "file", "avatar.png", "image/png", texture.ToPng() },
            },
            callback, Transfer.Guarded);

    /// <summary>Brings a list of <see cref="LeaderboardEntry"/>.</summary>
    /// <param name="secret">of the simulator, from its configuration</param>
    public IEnumerator<Wait> UploadCustomLeaderboardScore(
        string secret, int taskId, int difficultType, int modeType, int deviceType, int score, Action<RequestResult>? callback)
    {
        // An empty token means that nobody is signed in, and no request is made. The check runs at
        // the call, but the callback hears of it when the sequence is started.
        if (LoginToken.Value == "") return Refuse("尚未登录", callback);
        // 0 is a valid score and is sent; -1 is refused. Somebody who isn't signed in is told that
        // first, whatever the score.
        if (score < 0) return Refuse("分数不能小于0", callback);
        var form = LeaderboardForm(secret, taskId, difficultType, modeType, deviceType);
        form.Add("score", score);
        return PostRequest(Gate.Address("/ArclumeSDK/UploadCustomLeaderboardScore"), form, callback);
    }

    /// <summary>Brings a list of <see cref="LeaderboardEntry"/>.</summary>
    /// <param name="secret">of the simulator, from its configuration</param>
    public IEnumerator<Wait> GetCustomLeaderboard(
        string secret, int taskId, int difficultType, int modeType, int deviceType, int timeType, Action<RequestResult>? callback)
    {
        // The same condition as for uploading: reading a leaderboard needs a login, too.
        if (LoginToken.Value == "") return Refuse("尚未登录", callback);
        var form = LeaderboardForm(secret, taskId, difficultType, modeType, deviceType);
        // Goes out as it is, without a check of its range.
        form.Add("timeType", timeType);
        return PostRequest(Gate.Address("/ArclumeSDK/GetCustomLeaderboard"), form, callback);
    }

    /// <summary>
    /// Takes a whole address, so callers put Gate.Address around a path. A failed transfer comes
    /// back with a message in msg, just where Refuse puts its reason, so a caller can show both
    /// alike.
    /// </summary>
    public IEnumerator<Wait> PostRequest(string url, Form form, Action<RequestResult>? callback)
        => Gate.PostTo(url, form, callback, Transfer.Explained);

    /// <summary>
    /// Makes a new form each time, because both callers add a field of their own to it. They check
    /// the token before they come here.
    /// </summary>
    private static Form LeaderboardForm(string secret, int taskId, int difficultType, int modeType, int deviceType) => new()
    {
        { "token", LoginToken.Value }, { "tokenType", TokenOfAClient }, { "secret", secret }, { "taskId", taskId },
        { "difficultType", difficultType }, { "modeType", modeType }, { "deviceType", deviceType },
    };

    /// <summary>
    /// An iterator, so the callback runs on the first step of the sequence and not inside the call
    /// that was refused. Callers can thus treat it like a posted request: one answer, after the
    /// start.
    /// </summary>
    private static IEnumerator<Wait> Refuse(string reason, Action<RequestResult>? callback)
    {
        callback?.Invoke(new RequestResult { msg = reason });
        yield break;
    }
}
