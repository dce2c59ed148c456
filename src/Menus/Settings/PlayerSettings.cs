/*
 * Describes settings as data: a text key, the values on offer, and functions that read and write a
 * field of UserSettings. YesNo and OneOf build most of them from one reference to the field, so
 * reading and writing can't drift apart. Others take such a setting and add what has to happen
 * besides, as for the bow on the screen. For a Setting, saving is left to Setting.Choose; the
 * functions here only assign.
 */
using System.Globalization;
using Fletchwise.App.Settings;
using Fletchwise.Device;
using Fletchwise.Device.Models;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Menus.Settings;

/// <summary>All that a player sets, each written once for every screen that shows it.</summary>
internal static class PlayerSettings
{
    private const string TextOfGrams = "314";

    /// <summary>
    /// Model reads and writes positions in this array, while the name itself is what is stored and
    /// what DeviceNames.TypeOf gets. A name spelled otherwise would no longer match a stored one.
    /// </summary>
    private static readonly string[] models = ["MELQORA Pro", "Pistol K3", "TAVRO Pro"];

    /// <summary>
    /// Gives the field itself and not its value, so that one lambda serves OneOf for reading and
    /// for assigning.
    /// </summary>
    private delegate ref T Field<T>(UserSettings settings);

    public static Setting Music => YesNo("set_music", static settings => ref settings.openBGM);

    public static Setting Effects => YesNo("set_effects", static settings => ref settings.openEffect);

    /// <summary>
    /// The stored weight must equal one of these exactly to be found: 30.5 gives 2, but 28 gives
    /// -1.
    /// </summary>
    public static Setting ArrowWeight => OneOf("set_weight", static settings => ref settings.actualArrowWeight,
        [20, 27, 30.5f], static grams =>
        {
            var written = grams.ToString(CultureInfo.InvariantCulture);
            return new Entry(TextOfGrams) { Name = written, Arguments = [written] };
        });

    /// <summary>
    /// The levels 0, 1 and 2 take their words from the keys 310, 311 and 312.
    /// </summary>
    public static Setting Difficulty => OneOf("set_difficulty", static settings => ref settings.shootLevel,
        [0, 1, 2], static level => new Entry($"{310 + level}"));

    public static Setting Crosshair => YesNo("game_crosshair", static settings => ref settings.openCrossHair);

    public static Setting FixedCamera => YesNo("set_fixed-camera", static settings => ref settings.bowCameraFixed);

    public static Setting NoClock => YesNo("set_no-clock", static settings => ref settings.trainMode);

    public static Setting BowAndArrow => OpenBow with
    {
        Write = static (settings, value) =>
        {
            // OpenBow is the plain setting without this addition, so the call doesn't come back
            // here. The field is written before the bow is asked for.
            OpenBow.Write(settings, value);
            if (value == Setting.On) BowOnScreen.AskFor();
        },
    };

    /// <summary>The same where the mouse aims. What is chosen there counts for a real bow, too.</summary>
    public static Setting BowOfMouse => BowAndArrow with
    {
        Read = static _ => BowOnScreen.IsHiddenFromMouse ? Setting.Off : Setting.On,
        Write = static (settings, value) =>
        {
            // Goes through BowAndArrow and not OpenBow, so that turning it on here asks for the
            // bow as well.
            BowAndArrow.Write(settings, value);
            BowOnScreen.IsHiddenFromMouse = value == Setting.Off;
        },
    };

    /// <summary>Where nobody connects a controller by himself, as on a range, the operator says which one it is.</summary>
    public static Setting Model => new("set_device")
    {
        Values = [.. models.Select(static name => new Entry { Text = name })],
        Read = static settings => Math.Max(0, Array.IndexOf(models, settings.selectDevicesName)),
        Write = static (settings, value) =>
        {
            // The name is kept even when there is no DevicesHolder; with one, the device is
            // switched at once.
            settings.selectDevicesName = models[value];
            DevicesHolder.ins?.SwitchDeviceByType((int)DeviceNames.TypeOf(models[value]));
        },
    };

    public static NumberSetting CentringTime => new("set_centring", 3, 20)
    {
        Read = static settings => settings.calibrationTime,
        Write = static (settings, seconds) => settings.calibrationTime = seconds,
        Show = static seconds => Written(seconds, "#0") + "s",
    };

    public static NumberSetting ScreenSize => new("set_screen-size", 1, 120)
    {
        Read = static settings => settings.bowRotateConvert.screenSize,
        Write = static (settings, inches) => settings.bowRotateConvert.screenSize = inches,
        Show = static inches => Written(inches, "#0") + "Inch",
    };

    /// <summary>How far from his screen the player should stand.</summary>
    public static string Distance => Written(UserSettings.ins.bowRotateConvert.GetAdviseScreenDistance(), "#0.00") + "M";

    private static Setting OpenBow => YesNo("set_show-bow", static settings => ref settings.openBowAndArrow);

    /// <summary>
    /// Rounds only the words, not the setting: 23.8 with #0 gives 24. The invariant culture keeps a
    /// point where the player's own would write a comma.
    /// </summary>
    private static string Written(float number, string format) => number.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// True must stay first: its place is Setting.On, which is 0, and false is Setting.Off, which
    /// is 1. The switches choose by these numbers.
    /// </summary>
    private static Setting YesNo(string key, Field<bool> field)
        => OneOf(key, field, [true, false], static isOn => new Entry(isOn ? "common_yes" : "common_no"));

    /// <summary>
    /// Entries and values share one order, so a position stands for both. With 20, 27 and 30.5,
    /// writing 2 stores 30.5, and reading 27 gives 1. A stored value that isn't offered reads as
    /// -1.
    /// </summary>
    private static Setting OneOf<T>(string key, Field<T> field, T[] values, Func<T, Entry> name) => new(key)
    {
        Values = [.. values.Select(name)],
        Read = settings => Array.IndexOf(values, field(settings)),
        Write = (settings, value) => field(settings) = values[value],
    };
}
