using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Results for the rankings, and the rankings.</summary>
public sealed class RankComp : Singleton<RankComp>
{
    /// <param name="gameRes">who won: 0 or 1, by their places in the room; 2: nobody</param>
    public void uploadPKGameRes(int gameRes) => Outbox.Instance.Send("match " + GlobalData.roomKey,
        "rankComp.uploadSeasonPKGameRes",
        GlobalData.roomKey, GlobalData.matchGameType,
        GlobalData.matchPlayerInfos[0].playerID, GlobalData.matchPlayerInfos[1].playerID, gameRes);

    public void uploadSinglePlayerGameRes(float score)
    {
        var game = GlobalData.singlePlayerGameType;
        Outbox.Instance.Send($"score {game} {score}", "rankComp.uploadSeasonSinglePlayerGameRes", game, score);
    }

    /// <returns>false: the player is not signed in, as of all that asks here</returns>
    public bool getFriendRankList(Action<List<Friend>> callback)
        => UserPlayer.ins?.call("rankComp.getFriendRankList", [], callback) ?? false;

    /// <summary>Of all time.</summary>
    /// <param name="gameType">of the match online</param>
    public bool getRankList(RankArea area, int gameType, Action<Ranking> callback)
        => Ask("rankComp.getRankList", area, gameType,
            (List<RankEntry> best, List<RankEntry> own) => callback(new(best, own.FirstOrDefault(), "", [])));

    /// <summary>Of this season.</summary>
    /// <param name="area">not <see cref="RankArea.City"/></param>
    /// <param name="gameType">of the match online</param>
    public bool getSeasonRankListByGameType(RankArea area, int gameType, Action<Ranking> callback)
        => Ask("rankComp.getSeasonRankListByGameType", area, gameType,
            (List<RankEntry> best, List<RankEntry> own, string season, List<string> days)
                => callback(new(best, own.FirstOrDefault(), season, days)));

    private static bool Ask(string name, RankArea area, int gameType, Delegate callback)
    {
        var user = LoginMgr.myUserInfo;
        return UserPlayer.ins?.call(name, [(int)area, gameType, user.country, user.state, user.city], callback) ?? false;
    }
}
