using Fletchwise.App.Texts;

namespace Fletchwise.App.Accounts;

/// <summary>Who plays where nobody signs in.</summary>
internal static class LocalPlayer
{
    /// <summary>Is called what the language calls a player.</summary>
    public static void FollowLanguage()
    {
        TakeName();
        TextAutoLanguage2.OnLanguageChanged += _ => TakeName();
    }

    private static void TakeName() => LoginMgr.myUserInfo.nickname = TextAutoLanguage2.GetTextByKey("Player_Name");
}
