using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Accounts;

/// <summary>What is known of a player.</summary>
public sealed class UserInfo
{
    /// <summary>0: the server has not told yet.</summary>
    public int id;

    /// <summary>Less than 0: the picture at <see cref="avatarUrl"/>.</summary>
    public int avatarID;

    public string avatarUrl = "";
    public string nickname = "超级射手";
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
    public int diamond = 1000;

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

    /// <summary>null: this build keeps no players here, or not this one</summary>
    public static UserInfo? LoadLocal(int id)
    {
        if (!CommonConfig.StandaloneMode) return null;

        var stored = Stage.Current.Store.Text(StoreKey(id));
        var user = stored == "" ? null : Json.Read<UserInfo>(stored);
        // Nothing is wrong when somebody plays for the first time.
        if (user is null) Stage.Current.Log.Info("UserInfo.LoadLocal Null");
        return user;
    }

    public void Save()
    {
        try
        {
            if (CommonConfig.StandaloneMode) Stage.Current.Store.Set(StoreKey(id), Json.Write(this));
            else LoginMgr.Session?.Call("userComp.saveUserInfo", this);
        }
        catch (Exception exception) { Stage.Current.Log.Error("The player's record can't be saved", exception); }
    }

    public void SetChallengeLevelPass(int gameType, int level)
    {
        if (gameType is not (GameTypes.RabbitHunt or GameTypes.PheasantHunt or GameTypes.WolfHunt)) return;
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
        LoginMgr.Session?.Call("userComp.saveGuideRecord", guideRecord);
    }

    private static string NewUserGuideKey => "NewUserGuideFinish_" + LoginMgr.myUserInfo.id;

    private static string StoreKey(int id) => "UserInfo_" + id;
}
