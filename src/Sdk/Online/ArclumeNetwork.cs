using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace ArclumeSDK;

/// <summary>
/// The kit's own line to the business server: accounts, boards, and the calibrations of controllers. Without an address in the
/// settings, nothing leaves the machine.
/// </summary>
public sealed class ArclumeNetwork(ArclumeHelper arclumeHelper) : Component
{
    /// <summary>Where the store keeps the server's address, as "https://gate.example".</summary>
    public const string ServerKey = "ArclumeServer";

    private const string serverPath = "/ArclumeBusinessServer";
    private const int MostPixels = 2048; // along the longer side of a picture

    private static readonly Slot<string> local = new(static () => "");

    private string? loginToken; // null: nobody is signed in. It is never stored, nor written to a log

    private string Server => local.Value != "" ? $"http://{local.Value}:11432" : Stage.Store.Text(ServerKey).TrimEnd('/');

    internal bool IsSignedIn => loginToken is not null;

    private bool IsRemote => arclumeHelper.calibrateDataStorageMode == CalibrateDataStorageMode.Remote
                             && IsSignedIn && Server != "";

    /// <summary>All of them speak with a server in this house from now on.</summary>
    public static void SetLocal(string ip)
    {
        local.Value = ip;
        Stage.Current.Log.Info($"[ArclumeNetwork] 设置IP: {ip}");
    }

    /// <summary>Fetches a picture, for whoever starts it. Where none comes, nobody is called back.</summary>
    public static IEnumerator<Wait> LoadSprite(string url, Action<Sprite>? callback)
    {
        var reply = Http.GetTexture(url, MostPixels);
        try
        {
            yield return Wait.For(reply);
            if (reply.Texture is { } texture) callback?.Invoke(texture);
            else Stage.Current.Log.Warning($"A picture can't be had: {reply.Failure}");
        }
        finally { reply.Cancel(); }
    }

    public void Login(string gameID, string channelID, string username, string password, Action<LoginResult>? callback)
        => Post("/ArclumeSDK/login", new()
        {
            { "gameID", gameID }, { "channelID", channelID }, { "username", username }, { "password", password },
        }, result =>
        {
            // Whoever has no token is not signed in, whatever the server calls it.
            var isDone = result.code == 0 && !string.IsNullOrEmpty(result.DataText);
            if (isDone) loginToken = result.DataText;
            callback?.Invoke(new(isDone, result.msg));
        });

    public void Logout(Action<bool>? callback)
    {
        loginToken = null;
        callback?.Invoke(true);
    }

    public void GetUserInfo(Action<GetUserInfoResult>? callback)
        => PostAsUser("/ArclumeSDK/getUserInfo", new Form(), result => callback?.Invoke(
            result.code == 0 && result.Read<UserInfo>() is { } info ? new(true, result.msg, info) : new(false, result.msg)));

    public void ResetPasswordByAccount(
        int serverIndex, string account, string codeAccount, int code, string newPassword, Action<RequestResult>? callback)
        => Start(ResetPassword(serverIndex, account, codeAccount, code, newPassword, callback));

    internal void SaveCalibrateRecord(string mac, string record)
    {
        Stage.Store.Set(LocalKey(mac), record);
        if (!IsRemote) return;
        Post("/ArclumeSDK/saveCalibrateRecord", new() { { "mac", mac }, { "record", record } }, result =>
        {
            if (result.code != 0) Log.Warning($"The server didn't take the calibration of {mac}: {result.msg}");
        });
    }

    /// <summary>What is kept here counts where the server has nothing, or can't be reached. Empty: there is none.</summary>
    internal void GetCalibrateRecord(string mac, Action<string> callback)
    {
        var kept = Stage.Store.Text(LocalKey(mac));
        if (!IsRemote) callback(kept);
        else Post("/ArclumeSDK/getCalibrateRecord", new() { { "mac", mac } },
            result => callback(result.code == 0 && result.DataText is { Length: > 0 } record ? record : kept));
    }

    private static string LocalKey(string mac) => $"CalibrateDataStorage_{mac}_1.0.0";

    private static string Query(Form fields)
        => string.Join('&', fields.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}"));

    private IEnumerator<Wait> ResetPassword(
        int serverIndex, string account, string codeAccount, int code, string newPassword, Action<RequestResult>? callback)
    {
        if (serverIndex is < 0 or > 2)
        {
            callback?.Invoke(new() { code = -10, msg = "serverIndex 错误！" });
            yield break;
        }

        var isPhone = serverIndex == 0;
        RequestResult? answer = null;
        var isAnswered = () => answer is not null;
        var kind = isPhone ? "phone" : "email";
        Ask(isPhone ? "/phoneValidate/validatePhone" : "/emailValidate/validateEmail",
            new() { { kind, codeAccount }, { "code", code } }, result => answer = result);
        yield return Wait.For(isAnswered);
        if (answer is not { code: 0 } || answer.Read<Verified>() is not { sign: not "" } verified)
        {
            callback?.Invoke(new() { code = -10, msg = isPhone ? "手机号验证码验证失败" : "邮箱验证码验证失败" });
            yield break;
        }

        answer = null;
        Post(isPhone ? "/gameLogin/listUsernamesByPhone" : "/gameLogin/listUsernamesByEmail", new()
        {
            { kind, isPhone ? verified.phone : verified.email },
            { "timestamp", verified.timestamp }, { "sign", verified.sign },
        }, result => answer = result);
        yield return Wait.For(isAnswered);
        if (answer is not { code: 0 } || answer.Read<List<Verified>>() is not { } bound)
        {
            callback?.Invoke(new() { code = -11, msg = "未找到绑定的账号" });
            yield break;
        }

        // Names can differ in nothing but their case: the exact one comes first.
        if ((bound.Find(user => user.username == account)
             ?? bound.Find(user => string.Equals(user.username, account, StringComparison.OrdinalIgnoreCase))) is not { } own)
        {
            callback?.Invoke(new() { code = -12, msg = "未找到对应账号绑定" });
            yield break;
        }

        Post("/gameLogin/resetPassword", new()
        {
            { "sign", own.sign }, { "timestamp", own.timestamp }, { "username", own.username }, { "password", newPassword },
        }, callback);
    }

    internal void Ask(string path, Form query, Action<RequestResult>? callback) => Post($"{path}?{Query(query)}", [], callback);

    /// <summary>The server expects the token as it gave it.</summary>
    internal void AskAsUser(string path, Form query, Action<RequestResult>? callback)
        => AsUser(callback, token => Post($"{path}?token={token}&{Query(query)}", [], callback));

    internal void PostAsUser(string path, Form form, Action<RequestResult>? callback) => AsUser(callback, token =>
    {
        var own = new Form { { "token", token } };
        foreach (var (name, value) in form) own.Add(name, value);
        Post(path, own, callback);
    });

    internal void PostAsUser(string path, string json, Action<RequestResult>? callback)
        => AsUser(callback, token => Send(() => Http.PostJson($"{Server}{serverPath}{path}?token={token}", json), callback));

    private void AsUser(Action<RequestResult>? callback, Action<string> ask)
    {
        if (loginToken is { } token) ask(token);
        else callback?.Invoke(new() { msg = "尚未登录" });
    }

    private void Post(string path, Form form, Action<RequestResult>? callback)
        => Send(() => Http.Post(Server + serverPath + path, form), callback);

    private void Send(Func<Reply> ask, Action<RequestResult>? callback)
    {
        if (Server == "") callback?.Invoke(new());
        else Start(Answer(ask(), callback));
    }

    private static IEnumerator<Wait> Answer(Reply reply, Action<RequestResult>? callback)
    {
        yield return Wait.For(reply);
        callback?.Invoke(RequestResult.Of(reply));
    }

    /// <summary>What the server vouches for: an account, or a name that belongs to it.</summary>
    private sealed class Verified
    {
        public string phone = "", email = "", username = "", sign = "";
        public long timestamp = 0;
    }
}
