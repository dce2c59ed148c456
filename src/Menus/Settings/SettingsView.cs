using System.Globalization;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings;

/// <summary>All that a player sets: a menu on the left, and what belongs to its entry beside it.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_SettingsView)]
public sealed class SettingsView : ViewBase, ISettingsView
{
    private readonly Element[] boxes;
    private readonly Menu menu;

    public SettingsView()
    {
        boxes = [Sound(), Language(), Tutorials(), Distance(), Play(), new Space(), new Space(), About()];
        menu = new Menu
        {
            Width = 332, Changed = Show, Chosen = 0,
            Entries =
            [
                new("set_sound") { Icon = Icons.Sound }, new("set_language") { Icon = Icons.Language },
                new("set_tutorials") { Icon = Icons.Video }, new("set_distance") { Icon = Icons.Distance },
                new("set_play") { Icon = Icons.Sliders }, new("agreement_user") { Icon = Icons.Document },
                new("agreement_privacy") { Icon = Icons.Lock }, new("set_about") { Icon = Icons.Info },
                new("me_sign-out") { Icon = Icons.SignOut, IsDanger = true },
            ],
        };
    }

    private static UserSettings Now => UserSettings.ins;

    public void ShowBoxSound(bool isShown) => menu.Chosen = 0;

    public void OnClick_BtnNewUser() => menu.Chosen = 2;

    protected override Element Build() => new Page
    {
        Key = "home_settings", Back = static () => ViewManager2.HideView(ViewManager2.Path_SettingsView),
        Content = new Row
        {
            Spacing = 24, Align = Alignment.UpperLeft,
            Children = [menu, new Column { Name = "PanelContent", Share = 1, Children = boxes }],
        },
    };

    protected override void OnStarted() => Show(menu.Chosen);

    private static Row Line(string key, Element control) => new()
    {
        Name = key, Children = [new Strong { Key = key, Share = 1 }, control],
    };

    private static void Keep<T>(ref T setting, T value)
    {
        setting = value;
        Now.Save();
    }

    private static Options YesNo(bool now, Action<bool> set) => new()
    {
        Entries = ["common_yes", "common_no"], Chosen = now ? 0 : 1, Changed = chosen => set(chosen == 0),
    };

    private static Lines Sound() => new()
    {
        Name = "BoxSound",
        Children =
        [
            Line("set_music", new Switch { IsOn = Now.openBGM, Changed = static on => Keep(ref Now.openBGM, on) }),
            Line("set_effects", new Switch { IsOn = Now.openEffect, Changed = static on => Keep(ref Now.openEffect, on) }),
        ],
    };

    private static Lines Language() => new()
    {
        Name = "BoxLanguage", IsVisible = false,
        Children =
        [
            Line("set_language", new Options
            {
                Entries = [new Entry { Text = "中文" }, new Entry { Text = "English" }, new Entry { Text = "日本語" }],
                Chosen = (int)TextAutoLanguage2.GetLanguage(),
                Changed = static chosen => LanguageSwitch.To((LanguageEnum)chosen),
            }),
        ],
    };

    private static Lines Tutorials()
    {
        int[] titles = CommonConfig.AppLanguage == 0
            ? [106, 107, 108, 15, 16, 17, 18, 19, 101, 102, 103, 104, 105]
            : [207, 208, 209, 210, 20, 21, 22, 23, 201, 202, 203, 204, 205, 206];
        return new Lines
        {
            Name = "BoxNewUser", IsVisible = false,
            Children =
            [
                .. titles.Select(static (title, i) => new Row
                {
                    Children =
                    [
                        new Strong { Text = $"{i + 1}、", Width = 56, Wraps = false },
                        new Strong { Key = $"course_title_{title}", Share = 1 },
                        new IconButton { Icon = Icons.Play, IsSmall = true },
                    ],
                }),
            ],
        };
    }

    private static Lines Distance()
    {
        var inches = new Strong { Width = 100, Wraps = false, IsSteady = true, Align = Alignment.MiddleRight };
        var meters = new Title { Wraps = false };
        var slider = new Slider { Min = 1, Max = 120, IsWhole = true, Width = 420, Value = Now.bowRotateConvert.screenSize };
        slider.Changed = size =>
        {
            Keep(ref Now.bowRotateConvert.screenSize, size);
            Write();
        };
        Write();
        return new Lines
        {
            Name = "BoxScreenDistance", IsVisible = false,
            Children = [Line("set_screen-size", new Row { Children = [slider, inches] }), Line("set_stand-at", meters)],
        };

        void Write()
        {
            inches.Text = Now.bowRotateConvert.screenSize.ToString("#0", CultureInfo.InvariantCulture) + "″";
            meters.Text = Now.bowRotateConvert.GetAdviseScreenDistance().ToString("#0.00", CultureInfo.InvariantCulture) + " m";
        }
    }

    private static Lines Play()
    {
        float[] weights = [20, 27, 30.5f];
        var seconds = new Strong { Width = 64, Wraps = false, IsSteady = true, Align = Alignment.MiddleRight, Text = $"{Now.calibrationTime:#0} s" };
        return new Lines
        {
            Name = "BoxLevel", IsVisible = false,
            Children =
            [
                Line("set_weight", new Options
                {
                    Entries = [.. weights.Select(static grams => new Entry { Text = grams.ToString(CultureInfo.InvariantCulture) + " g" })],
                    Chosen = Math.Max(0, Array.IndexOf(weights, Now.actualArrowWeight)),
                    Changed = chosen => Keep(ref Now.actualArrowWeight, weights[chosen]),
                }),
                Line("set_difficulty", new Options
                {
                    Entries = ["set_easy", "set_normal", "set_hard"], Chosen = Now.shootLevel,
                    Changed = static chosen => Keep(ref Now.shootLevel, chosen),
                }),
                Line("game_crosshair", YesNo(Now.openCrossHair, static on => Keep(ref Now.openCrossHair, on))),
                Line("set_fixed-camera", YesNo(Now.bowCameraFixed, static on => Keep(ref Now.bowCameraFixed, on))),
                Line("set_no-clock", YesNo(Now.trainMode, static on => Keep(ref Now.trainMode, on))),
                Line("set_show-bow", YesNo(Now.openBowAndArrow, static on => Keep(ref Now.openBowAndArrow, on))),
                Line("set_centring", new Row
                {
                    Children =
                    [
                        new Slider
                        {
                            Min = 3, Max = 20, IsWhole = true, Width = 380, Value = Now.calibrationTime,
                            Changed = value =>
                            {
                                Keep(ref Now.calibrationTime, value);
                                seconds.Text = $"{value:#0} s";
                            },
                        },
                        seconds,
                    ],
                }),
            ],
        };
    }

    private static Lines About() => new()
    {
        Name = "BoxAboutUs", IsVisible = false,
        Children =
        [
            Line("set_version", new Strong { Text = "V1.0.0" }),
            new Row
            {
                Name = "Friends", Height = 112,
                Children =
                [
                    new Column
                    {
                        Share = 1, Spacing = 4,
                        Children = [new Strong { Key = "set_let-in" }, new Body { Key = "set_let-in-how", Arguments = ["attic"], Tone = Tone.Soft }],
                    },
                    new Switch(),
                ],
            },
        ],
    };

    private void Show(int chosen)
    {
        for (var i = 0; i < boxes.Length; i++) boxes[i].IsVisible = i == chosen;
    }
}
