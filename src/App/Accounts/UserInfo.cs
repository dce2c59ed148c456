using System.Collections;
using System.Numerics;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Accounts;

/// <summary>What is known of a player.</summary>
public sealed class UserInfo
{
    internal const string NameAtFirst = "超级射手";
    private const int DiamondsAtFirst = 1000;
    private const string LastKey = "LastPlayer";

    /// <summary>0: the server has not told yet.</summary>
    public int id;

    /// <summary>Less than 0: the picture at <see cref="avatarUrl"/>.</summary>
    public int avatarID;

    public string avatarUrl = "";
    public string nickname = NameAtFirst;
    public int gender = 1;
    public string phone = "";
    public string email = "";
    public string birthday = "";
    public string country = "";
    public string state = "";
    public string city = "";
    public int integral;
    public int coin;

    /// <summary>What the shop is paid with.</summary>
    public int diamond = DiamondsAtFirst;

    /// <summary>Of the player's controller.</summary>
    public string mac = "";

    public List<PropInfo> bagList = [];
    public List<DeviceInfo> deviceList = [];

    /// <summary>The best scores of timed games.</summary>
    public Dictionary<string, float> timeLimitGameScores = [];

    /// <summary>The highest level passed of each hunt.</summary>
    public Dictionary<int, int> challengeLevels = [];

    /// <summary>One letter for each guide, '1' for one that was seen to its end.</summary>
    public string guideRecord = "";

    /// <summary>Nothing was reached with it yet.</summary>
    internal bool IsNew => diamond == DiamondsAtFirst && timeLimitGameScores.Count == 0 && challengeLevels.Count == 0
        && bagList.Count == 0 && !guideRecord.Contains('1');

    /// <summary>null: this machine doesn't know him</summary>
    public static UserInfo? LoadLocal(int id)
    {
        var user = Stage.Current.Store.Record<UserInfo>(StoreKey(id));
        // Nothing is wrong when somebody plays for the first time.
        if (user is null) Stage.Current.Log.Info("UserInfo.LoadLocal Null");
        // Whatever the record says: it is saved where it was found.
        else user.id = id;
        return user;
    }

    /// <summary>Who played last on this machine; null: nobody did</summary>
    internal static UserInfo? LoadLast()
        => LoadLocal(CommonConfig.StandaloneMode ? 0 : Stage.Current.Store.Whole(CommonConfig.KeyAtServer(LastKey)));

    /// <summary>As he was when the server last knew all of him; null: it never did</summary>
    internal static UserInfo? LoadKnown(int id) => Stage.Current.Store.Record<UserInfo>(KnownKey(id));

    internal static void ForgetLocal(int id)
    {
        Stage.Current.Store.Delete(StoreKey(id));
        Stage.Current.Store.Delete(KnownKey(id));
    }

    internal static void RememberLast(int id) => Stage.Current.Store.Set(CommonConfig.KeyAtServer(LastKey), id);

    /// <returns>
    /// false: the server doesn't know it yet. It lies on this machine, and is sent when the player is signed in again.
    /// </returns>
    public bool Save()
    {
        try
        {
            var store = Stage.Current.Store;
            if (!Outbox.Instance.Holds(UserComp.AboutUser, id) && store.Record<UserInfo>(StoreKey(id)) is { } known)
                store.SetRecord(KnownKey(id), known);
            Keep();
            var isTold = CommonConfig.StandaloneMode || UserComp.Instance.saveUserInfo(this);
            // Whoever has seen his new best score may switch the machine off.
            store.Save();
            return isTold;
        }
        catch (Exception exception)
        {
            Stage.Current.Log.Error("The player's record can't be saved", exception);
            return false;
        }
    }

    /// <summary>On this machine.</summary>
    internal void Keep() => Stage.Current.Store.SetRecord(StoreKey(id), this);

    /// <summary>What another account reached, and who he was there, as far as he has said nothing else here.</summary>
    internal void TakeOver(UserInfo old)
    {
        (diamond, bagList, deviceList, guideRecord) = (old.diamond, old.bagList, old.deviceList, old.guideRecord);
        (timeLimitGameScores, challengeLevels) = (old.timeLimitGameScores, old.challengeLevels);
        if (avatarID == 0) (avatarID, avatarUrl) = (old.avatarID, old.avatarUrl);
        if (nickname is "" or NameAtFirst) (nickname, gender) = (old.nickname, old.gender);
    }

    /// <summary>What has changed here and the server has not heard of yet counts.</summary>
    /// <param name="known">what hasn't changed since then may have changed on another device; null: all counts</param>
    internal void GoOnFrom(UserInfo unsent, UserInfo? known)
    {
        diamond = Newer(static user => user.diamond);
        (bagList, deviceList) = (Newer(static user => user.bagList), Newer(static user => user.deviceList));
        guideRecord = Newer(static user => user.guideRecord);
        (avatarID, avatarUrl) = Newer(static user => (user.avatarID, user.avatarUrl));
        (nickname, gender) = (Newer(static user => user.nickname), Newer(static user => user.gender));
        birthday = Newer(static user => user.birthday);
        (country, state, city) = Newer(static user => (user.country, user.state, user.city));

        T Newer<T>(Func<UserInfo, T> field)
            => known is not null && AreEqual(field(unsent), field(known)) ? field(this) : field(unsent);

        static bool AreEqual<T>(T one, T other) => one is IList
            ? Json.Write(one) == Json.Write(other)
            : EqualityComparer<T>.Default.Equals(one, other);
    }

    /// <summary>At once, if it is better than the one before.</summary>
    /// <param name="key">the game's own, in <see cref="timeLimitGameScores"/></param>
    public void KeepBest(string key, float score)
    {
        if (score <= timeLimitGameScores.GetValueOrDefault(key)) return;
        timeLimitGameScores[key] = score;
        Save();
    }

    /// <summary>No best score gets worse by it, and no level is shut again.</summary>
    /// <returns>false: he has reached nothing better there</returns>
    internal bool TakeBest(UserInfo other)
        => Raise(timeLimitGameScores, other.timeLimitGameScores) | Raise(challengeLevels, other.challengeLevels);

    public void SetChallengeLevelPass(int gameType, int level)
    {
        if (GameCards.Of(gameType) is not { HasLevels: true } card || gameType != card.Number) return;
        if (level > challengeLevels.GetValueOrDefault(gameType, int.MinValue)) challengeLevels[gameType] = level;
    }

    public int GetChallengeLevelPass(int gameType) => challengeLevels.GetValueOrDefault(gameType);

    /// <param name="index">0: the guide for new players, kept on this machine</param>
    public bool IsGuideFinish(int index) => index == 0
        ? Stage.Current.Store.Whole(NewUserGuideKey) == 1
        : index < guideRecord.Length && guideRecord[index] == '1';

    public void SaveGuideFinish(int index)
    {
        if (index == 0)
        {
            Stage.Current.Store.Set(NewUserGuideKey, 1);
            return;
        }

        if (IsGuideFinish(index)) return;
        var guides = guideRecord.PadRight(index + 1, '0').ToCharArray();
        guides[index] = '1';
        guideRecord = new string(guides);
        UserComp.Instance.saveGuideRecord(guideRecord);
    }

    private static string NewUserGuideKey => OwnValues.KeyOf("NewUserGuideFinish_");

    private static string KnownKey(int id) => CommonConfig.KeyAtServer($"UserInfo_{id}_known");

    private static string StoreKey(int id) => OwnValues.KeyOf(id, "UserInfo_");

    private static bool Raise<TKey, TValue>(Dictionary<TKey, TValue> best, Dictionary<TKey, TValue> others)
        where TKey : notnull where TValue : INumber<TValue>
    {
        var isRaised = false;
        foreach (var (key, value) in others)
        {
            if (best.TryGetValue(key, out var known) && known >= value) continue;
            best[key] = value;
            isRaised = true;
        }

        return isRaised;
    }
}
