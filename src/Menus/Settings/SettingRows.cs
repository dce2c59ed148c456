using Fletchwise.App.Sound;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Settings;

/// <summary>The looks of a setting: its name, and beside it what a shot can hit.</summary>
internal static class SettingRows
{
    public static Row Row(string key, Element control)
        => new() { Name = key, Children = [new Strong { Key = key, Share = 1 }, control] };

    /// <summary>All its values, of which one is chosen.</summary>
    public static Row WithOptions(this Setting setting) => Row(setting.Key, new Options
    {
        // What is not offered counts as the first, until the player chooses.
        Entries = setting.Values, Chosen = Math.Max(0, setting.Chosen),
        Clicked = value =>
        {
            // That one is silent, as if it had been chosen before.
            if (setting.Chosen < 0 && value == 0) AudioMgr.ins.PlayBtn();
            setting.Choose(value);
        },
    });

    public static Row WithSwitch(this Setting setting) => Row(setting.Key, new Switch
    {
        IsOn = setting.Chosen == Setting.On, Changed = isOn => setting.Choose(isOn ? Setting.On : Setting.Off),
    });

    public static Row WithNumber(this NumberSetting setting, Action? changed = null)
        => Row(setting.Key, new NumberField(setting) { Changed = changed });
}
