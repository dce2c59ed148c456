using ArclumeSDK.Bluetooth;
using ArclumeSDK.Permissions;
using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Resources;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Home;
using Kd.Picker;

namespace Fletchwise.Menus.Dialogs;

/// <summary>Finds out where the player lives. Where the system can't tell, it asks him.</summary>
public static class GPSTool
{
    private static readonly string[] permissions =
        ["android.permission.ACCESS_COARSE_LOCATION", "android.permission.ACCESS_FINE_LOCATION"];

    private static readonly Slot<Action<string[]>?> pending = new(static () => null);

    // Waits for the next address; null: nobody does
    private static Action<string[]>? callbackRecord { get => pending.Value; set => pending.Value = value; }

    /// <param name="asker">the dialog stands over its screen</param>
    /// <param name="callback">gets the codes of country, state and city; is not called when the player gives no answer</param>
    public static void GetAddress(Component asker, Action<string[]> callback)
    {
        if (LocationNotice.Service is { } location)
        {
            Request(location, callback);
            return;
        }

        var user = LoginMgr.myUserInfo;
        new LocationPickerGroup(Table, user.country, user.state, user.city)
        {
            onEnter = place => callback([place.GetCountryRegion().Code, place.GetState().Code, place.GetCity().Code]),
        }.Open(asker);
    }

    /// <summary>The system knows more of where the player is.</summary>
    public static void OnLocationUpdate()
    {
        if (callbackRecord is not { } callback || LocationNotice.Service is not { } location) return;
        // It may have to wait once more.
        callbackRecord = null;
        Request(location, callback);
    }

    public static void AlertNoPermission() => ModalManager.ShowConfirmModal_NoLocationPermission();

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

    private static void Request(ILocationService location, Action<string[]> callback)
        => new BluetoothHelperAndroid(Radio.ins?.Permissions ?? new DesktopPermissions(), Stage.Current.Log)
            .RequestUserPermissions(permissions, () => Locate(location, callback), static _ => AlertNoPermission());

    private static void Locate(ILocationService location, Action<string[]> callback)
    {
        if (!location.IsOn)
        {
            if (OpenGPSView.Init(location) is { } question) question.onOpened = () => Request(location, callback);
        }
        else if (location.Address is not { } parts || Array.IndexOf(parts, null) >= 0) callbackRecord = callback;
        else
        {
            Stage.Current.Log.Info("获取地理位置成功：" + string.Join(' ', parts));
            callback(parts!);
        }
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
