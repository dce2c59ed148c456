using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Resources;
using Fletchwise.Engine.Scenes;
using Kd.Picker;

namespace Fletchwise.Menus.Dialogs;

/// <summary>Finds out where the player lives. A desktop can't tell, so it asks him.</summary>
public static class GPSTool
{
    /// <param name="asker">the dialog stands over its screen</param>
    /// <param name="callback">gets the codes of country, state and city; is not called when the player gives no answer</param>
    public static void GetAddress(Component asker, Action<string[]> callback)
    {
        var user = LoginMgr.myUserInfo;
        new LocationPickerGroup(Table, user.country, user.state, user.city)
        {
            onEnter = place => callback([place.GetCountryRegion().Code, place.GetState().Code, place.GetCity().Code]),
        }.Open(asker);
    }

    /// <summary>Asks the player, and keeps his answer with all that is known of him.</summary>
    /// <param name="settled">not called when he gives none, or the asker has gone</param>
    public static void Settle(Component asker, Action settled) => GetAddress(asker, codes =>
    {
        var user = LoginMgr.myUserInfo;
        (user.country, user.state, user.city) = (codes[0], codes[1], codes[2]);
        user.Save();
        if (asker.Exists()) settled();
    });

    /// <summary>What the player reads for these codes: the names that are known, divided by blanks.</summary>
    public static string NameOf(string country, string state, string city)
    {
        var (countryName, stateName, cityName) = new LocationParser(Table).ParseNameByCode(country, state, city);
        return string.Join(' ', new[] { countryName, stateName, cityName }.Where(name => name.Length > 0));
    }

    private static string Table
    {
        get
        {
            var language = TextAutoLanguage2.GetLanguage() switch
            {
                LanguageEnum.Chinese => "cn",
                LanguageEnum.Japan => "Japan",
                _ => "en",
            };
            var path = $"Places/{language}";
            return Stage.Current.Resources.Text(path) ?? throw new ResourceDamagedException(path);
        }
    }
}
