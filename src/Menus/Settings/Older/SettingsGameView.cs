/*
 * Builds one page of rows from the settings that PlayerSettings describes. Build picks a control
 * for each: a switch, options, a number field, or a button from Turning that steps through the
 * values. Such a press goes through Setting.Choose, which saves at once, so there is no button to
 * confirm. CommonConfig decides during Build which rows exist.
 */
using System.Globalization;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings.Older;

/// <summary>The settings of games on one page: a press on a value goes on to the next.</summary>
[Template("Prefabs/Views/Home/SettingsGameView")]
public sealed class SettingsGameView : ViewBase
{
    private const float ValueUnits = 220;

    public void Back() => ViewMgr.Instance.DestroyView<SettingsGameView>();

    protected override Element Build()
    {
        // Made before its row, because the number field of the screen size writes the newly
        // advised distance into it.
        var distance = new Title { Name = "InputDistance", Text = PlayerSettings.Distance, Wraps = false };
        // A copy that only words its number otherwise: 24 inches read 24.00Inch here and 24Inch
        // elsewhere.
        var exactSize = PlayerSettings.ScreenSize with
        {
            Show = static inches => inches.ToString("#0.00", CultureInfo.InvariantCulture) + "Inch",
        };
        // A null is a row that this edition leaves out. OfType drops it below, and the others keep
        // this order.
        Row?[] rows =
        [
            PlayerSettings.Music.WithSwitch(), PlayerSettings.Effects.WithSwitch(),
            CommonConfig.isReleaseVersion ? null : PlayerSettings.FixedCamera.WithSwitch(),
            PlayerSettings.NoClock.WithSwitch(), PlayerSettings.Crosshair.WithOptions(),
            Turning(PlayerSettings.Difficulty), Turning(PlayerSettings.ArrowWeight),
            CommonConfig.banLanguageChangeSwitch ? null : SettingRows.Row("set_language",
                new Button { Name = "Language", Key = "305", IsSmall = true, Width = ValueUnits, Clicked = ChangeLanguage }),
            CommonConfig.isReleaseVersion ? null
                : exactSize.WithNumber(() => distance.Text = PlayerSettings.Distance),
            CommonConfig.isReleaseVersion ? null : SettingRows.Row("set_stand-at", distance),
        ];
        return new Page { Key = "315", Back = Back, Content = new Lines { Name = "Items", Children = [.. rows.OfType<Row>()] } };
    }

    /// <summary>Between the two languages of the earlier edition; a Japanese player stays with his.</summary>
    private static void ChangeLanguage()
    {
        var language = TextAutoLanguage2.GetLanguage();
        // Chinese goes to English, and any other language but Japanese to Chinese.
        if (language != LanguageEnum.Japan)
            LanguageSwitch.To(language == LanguageEnum.Chinese ? LanguageEnum.English : LanguageEnum.Chinese);
    }

    /// <summary>Shows its value, and goes on to the next. One that is not offered stays as it is.</summary>
    private static Row Turning(Setting setting)
    {
        var value = new Button { Name = "Value", IsSmall = true, Width = ValueUnits };
        Show();
        value.Clicked = () =>
        {
            // Without this, -1 would go on to (-1 + 1) % 3 = 0 and overwrite the stored value with
            // the first one.
            if (setting.Chosen < 0) return;
            // The remainder leads from the last value back to the first: of three, 2 goes on to 0.
            setting.Choose((setting.Chosen + 1) % setting.Values.Length);
            Show();
        };
        return SettingRows.Row(setting.Key, value);

        void Show()
        {
            // Chosen may be -1, which is no index; the first value's words are shown then.
            var entry = setting.Values[Math.Max(0, setting.Chosen)];
            (value.Arguments, value.Key) = (entry.Arguments, entry.Key);
        }
    }
}
