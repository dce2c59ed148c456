using Fletchwise.Engine.Network;
using Fletchwise.Engine.Storage;

namespace ArclumeSDK;

// What it asks of the business server. Each answer comes by a callback, also the one that nobody was reached.
public sealed partial class ArclumeHelper
{
    public void SendPhoneValidateCode(string phone, int language, Action<RequestResult>? callback)
        => arclumeNetwork.Ask("/phoneValidate/sendPhoneValidateCode",
            new() { { "phone", phone }, { "language", language } }, callback);

    public void ValidatePhone(string phone, int code, Action<RequestResult>? callback)
        => arclumeNetwork.Ask("/phoneValidate/validatePhone", new() { { "phone", phone }, { "code", code } }, callback);

    public void SendEmailValidateCode(string email, int language, Action<RequestResult>? callback)
        => arclumeNetwork.Ask("/emailValidate/sendEmailValidateCode",
            new() { { "email", email }, { "language", language } }, callback);

    public void ValidateEmail(string email, int code, Action<RequestResult>? callback)
        => arclumeNetwork.Ask("/emailValidate/validateEmail", new() { { "email", email }, { "code", code } }, callback);

    public void Register(
        int serverIndex, string username, string password, string email, string phone, int code, Action<RequestResult>? callback)
        => arclumeNetwork.Ask("/gameLogin/registerByCode", new()
        {
            { "serverIndex", serverIndex }, { "username", username }, { "password", password }, { "email", email },
            { "phone", phone }, { "code", code },
        }, callback);

    public void Login(string gameID, string channelID, string username, string password, Action<LoginResult>? callback)
        => arclumeNetwork.Login(gameID, channelID, username, password, callback);

    public void Logout(Action<bool>? callback) => arclumeNetwork.Logout(callback);

    /// <summary>With a code that came by phone (<paramref name="serverIndex"/> 0) or by mail (1 and 2).</summary>
    public void ResetPassword(
        int serverIndex, string account, string codeAccount, int code, string newPassword, Action<RequestResult>? callback)
        => arclumeNetwork.ResetPasswordByAccount(serverIndex, account, codeAccount, code, newPassword, callback);

    public void GetUserInfo(Action<GetUserInfoResult>? callback) => arclumeNetwork.GetUserInfo(callback);

    public void SaveUserName(string nickname, Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/saveUserName", new() { { "nickname", nickname } }, callback);

    public void SaveUserInfo(UserInfoExtended userInfo, Action<RequestResult>? callback)
        => arclumeNetwork.PostAsUser("/ArclumeSDK/saveUserInfo", Json.Write(userInfo), callback);

    public void UploadSeasonSinglePlayerGameRes(string secret, int score, Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/UploadSeasonSinglePlayerGameRes",
            new() { { "secret", secret }, { "score", score } }, callback);

    public void UploadSeasonPKGameRes(string roomKey, string secret, int p2ID, int gameRes, Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/UploadSeasonPKGameRes", new()
        {
            { "roomKey", roomKey }, { "secret", secret }, { "p2ID", p2ID }, { "gameRes", gameRes },
        }, callback);

    public void GetSeasonRankListByGameType(
        string secret, int rankArea, string country, string state, string city, Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/GetSeasonRankListByGameType",
            Place(secret, rankArea, country, state, city), callback);

    public void GetSeasonRankListByCustom(
        string secret, int rankArea, string country, string state, string city, int rankType, int count,
        Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/GetSeasonRankListByCustom",
            Ranks(secret, rankArea, country, state, city, rankType, count), callback);

    public void GetUserRankByGameType(
        string secret, int rankArea, string country, string state, string city, int rankType, int count,
        Action<RequestResult>? callback)
        => arclumeNetwork.AskAsUser("/ArclumeSDK/getUserRankByGameType",
            Ranks(secret, rankArea, country, state, city, rankType, count), callback);

    public void UploadCustomLeaderboardScore(
        string secret, int taskId, int difficultType, int modeType, int deviceType, int score, Action<RequestResult>? callback)
    {
        if (arclumeNetwork.IsSignedIn && score < 0) callback?.Invoke(new() { msg = "分数不能小于0" });
        else arclumeNetwork.PostAsUser("/ArclumeSDK/UploadCustomLeaderboardScore",
            Board(secret, taskId, difficultType, modeType, deviceType, "score", score), callback);
    }

    public void GetCustomLeaderboard(
        string secret, int taskId, int difficultType, int modeType, int deviceType, int timeType, Action<RequestResult>? callback)
        => arclumeNetwork.PostAsUser("/ArclumeSDK/GetCustomLeaderboard",
            Board(secret, taskId, difficultType, modeType, deviceType, "timeType", timeType), callback);

    private static Form Place(string secret, int rankArea, string country, string state, string city) => new()
    {
        { "rankArea", rankArea }, { "secret", secret }, { "countryCode", country }, { "stateCode", state }, { "cityCode", city },
    };

    private static Form Ranks(string secret, int rankArea, string country, string state, string city, int rankType, int count)
    {
        var form = Place(secret, rankArea, country, state, city);
        form.Add("rankType", rankType);
        form.Add("count", count);
        return form;
    }

    private static Form Board(
        string secret, int taskId, int difficultType, int modeType, int deviceType, string last, int value) => new()
    {
        { "secret", secret }, { "taskId", taskId }, { "difficultType", difficultType }, { "modeType", modeType },
        { "deviceType", deviceType }, { last, value },
    };
}
