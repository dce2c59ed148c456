/*
 * Builds the content that stands beside the settings menu, with a method for each box. Most rows
 * come from PlayerSettings and SettingRows; Way adds those that lead to another screen. Each call
 * makes new elements, so the language, the distance and the choice of rows are those of the moment
 * when the box is built.
 */
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Account;
using Fletchwise.Menus.Cameras;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings;

/// <summary>
/// What stands beside the menu of the settings: one box for each of its entries, made when it comes into sight.
/// </summary>
internal static class Boxes
{
    /// <summary>
    /// The order must be that of LanguageEnum, because Language casts the index of an entry to it
    /// and back. Each name is written in its own language, so players find theirs whatever is set
    /// now.
    /// </summary>
    private static readonly Entry[] languages = [new() { Text = "中文" }, new() { Text = "English" }, new() { Text = "日本語" }];

    public static Element Sound() => new Lines
    {
        Name = "BoxSound", Children = [PlayerSettings.Music.WithSwitch(), PlayerSettings.Effects.WithSwitch()],
    };

    public static Element Language() => new Lines
    {
        Name = "BoxLanguage",
        Children =
        [
            SettingRows.Row("set_language", new Options
            {
                Entries = languages, Chosen = (int)TextAutoLanguage2.GetLanguage(),
                Clicked = static language => LanguageSwitch.To((LanguageEnum)language),
            }),
        ],
    };

    public static Element NewUser()
        => new Lines { Name = "BoxNewUser", Children = TutorialRows(Tutorials.Pages, Tutorials.Open) };

    public static Element ScreenDistance()
    {
        // Kept in a variable because the callback below writes to it: the distance is read again
        // when the screen size changes, else the row would go on showing the old one.
        var distance = new Title { Name = "Distance", Text = PlayerSettings.Distance, Wraps = false };
        return new Lines
        {
            Name = "BoxScreenDistance",
            Children =
            [
                PlayerSettings.ScreenSize.WithNumber(() => distance.Text = PlayerSettings.Distance),
                SettingRows.Row("set_stand-at", distance),
            ],
        };
    }

    public static Element Level()
    {
        // null marks a choice that doesn't apply here, and OfType drops it below without
        // disturbing the order. With bInfraredApp five of these six remain. The last place goes to
        // one of the two bow settings, never to both, by what the player aims with when the box is
        // built.
        Setting?[] choices =
        [
            PlayerSettings.ArrowWeight, PlayerSettings.Difficulty, PlayerSettings.Crosshair,
            // A camera that sees where one aims keeps the picture still anyway.
            CommonConfig.bInfraredApp ? null : PlayerSettings.FixedCamera,
            PlayerSettings.NoClock,
            WhoAims.Now.Hand == Hand.Mouse ? PlayerSettings.BowOfMouse : PlayerSettings.BowAndArrow,
        ];
        // CentringTime is added apart from the others because it is set as a number and not picked
        // from options.
        return new Lines
        {
            Name = "BoxLevel",
            Children = [.. choices.OfType<Setting>().Select(SettingRows.WithOptions), PlayerSettings.CentringTime.WithNumber()],
        };
    }

    /// <summary>
    /// The method itself is handed over, not its result, so building the box doesn't fetch the text
    /// here.
    /// </summary>
    public static Element UserAgreement() => new DocumentText(GateDocuments.GetUserAgreement) { Name = "BoxUserAgreement" };

    public static Element PrivacyPolicy() => new DocumentText(GateDocuments.GetPrivacyPolicy) { Name = "BoxPrivacyPolicy" };

    public static Element AboutUs() => new Lines
    {
        Name = "BoxAboutUs",
        Children =
        [
            SettingRows.Row("set_version", new Strong
            {
                Name = "GameVersionText", Text = "V" + Stage.Current.Installation.Version,
            }),
        ],
    };

    /// <summary>For operators, who set up a machine for others.</summary>
    public static Element Device() => new Lines
    {
        Name = "BoxUserSettings",
        Children =
        [
            PlayerSettings.Model.WithOptions(),
            Way("DebugInfrared", InfraredPanel.OnClick_See),
            Way("home_controller", static () => Doors.Show(Doors.DevicePage)),
            Way("set_centring", AutoResetView.onInfraredGuiderAutoResetViewOrBg),
            Way("find-screen_title", static () => Doors.ShowPath(ViewManager2.Path_InfraredView)),
        ],
    };

    /// <summary>
    /// The visible label counts the position from 1, while the name, the text key and the click go
    /// by the title's own number. Titles 4 and 7 are labelled 1 and 2, but read course_title_4 and
    /// course_title_7 and open 4 and 7.
    /// </summary>
    public static Row[] TutorialRows(IEnumerable<int> titles, Action<int> open) =>
    [
        .. titles.Select((title, i) => new Row
        {
            Name = $"Title{title}",
            Children =
            [
                new Strong { Text = $"{i + 1}、", Width = 56, Wraps = false },
                new Strong { Key = $"course_title_{title}", Share = 1 },
                new IconButton { Name = "Btn", Icon = Icons.Play, IsSmall = true, Clicked = () => open(title) },
            ],
        }),
    ];

    /// <summary>
    /// go runs on the click, so building the box opens nothing.
    /// </summary>
    private static Row Way(string key, Action go)
        => SettingRows.Row(key, new IconButton { Icon = Icons.Next, IsSmall = true, Clicked = go });
}
