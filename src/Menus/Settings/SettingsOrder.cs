using Fletchwise.App.Settings;

namespace Fletchwise.Menus.Settings;

/// <summary>Which entries the menu of the settings has, from top to bottom.</summary>
public static class SettingsOrder
{
    /// <param name="hasAccount">without one nobody can sign out</param>
    public static string[] Of(OperatingPlatform platform, bool isInfraredApp, bool hasAccount)
    {
        if (platform == OperatingPlatform.B) return ["BtnSound", "BtnLanguage", "BtnLevel", "BtnUserSettings", "BtnAboutUs"];

        var entries = new List<string>
        {
            "BtnSound", "BtnLanguage", "BtnNewUser", "BtnScreenDistance", "BtnLevel", "BtnUserAgreement", "BtnPrivacyPolicy",
            "BtnAboutUs", "BtnSignOut",
        };
        if (isInfraredApp) entries.Remove("BtnScreenDistance");
        if (!hasAccount) entries.Remove("BtnSignOut");
        return [.. entries];
    }
}
