using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Accounts;

/// <summary>Who has chosen no name is called what the language calls a player.</summary>
internal static class GivenName
{
    private const string Key = "GivenName";

    public static void FollowLanguage()
    {
        Renew();
        TextAutoLanguage2.OnLanguageChanged += _ => Renew();
    }

    /// <returns>false: he has a name, or has this one already</returns>
    public static bool GoesTo(UserInfo user)
    {
        var store = Stage.Current.Store;
        var name = TextAutoLanguage2.GetTextByKey("Player_Name");
        var isGiven = CommonConfig.StandaloneMode || user.nickname is "" or UserInfo.NameAtFirst
            || user.nickname == store.Text(Key);
        if (!isGiven || user.nickname == name) return false;

        user.nickname = name;
        store.Set(Key, name);
        return true;
    }

    private static void Renew()
    {
        var user = LoginMgr.myUserInfo;
        if (!GoesTo(user)) return;
        if (user.id != 0) user.Save();
        LoginMgr.TellChange();
    }
}
