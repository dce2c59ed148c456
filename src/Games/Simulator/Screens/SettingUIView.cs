/*
 * Lets the player set target colour, tactical mode, volumes and picture on four panels, of which
 * the menu shows one at a time. There is no button to confirm: a control hands its new value to
 * the manager concerned as soon as it changes. On showing, the view goes the other way and reads
 * the values back, through SetWithoutNotify, so that reading them does not set them again. Level
 * joins a slider to its number and carries the callback; those for music and effects also switch
 * the sound on in the saved settings and renew the icons.
 */
using System.Globalization;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>All that players set in the room.</summary>
public sealed class SettingUIView : BaseUIView
{
    // 100 on the slider are four times as much as usual.
    private const float ShownPerShare = 25, MostShown = 100;
    private const float TabUnits = 292, SliderUnits = 460, ValueUnits = 64;

    private readonly TargetColors colors = new();
    private readonly Switch tactical = new()
    {
        Name = "Tactical", Changed = static isOn => VirtualMouse.GetInstance().TacticalMode = isOn,
    };

    private readonly Level music, effects, brightness, saturation;
    private readonly SettingLine musicLine, effectLine;
    private readonly Card[] panels;
    private readonly Menu tabs;

    public SettingUIView()
    {
        // The callback reaches musicLine and effectLine, which are only assigned further down.
        // That works because Level hooks it to the slider in Build, after this constructor. As a
        // percentage, 0.6 reads 60%.
        music = new Level(1, SetMusic, "0%");
        effects = new Level(1, SetEffects, "0%");
        // The manager counts in shares, the slider in 25 to a share: 50 goes out as 2, and
        // OnShowCallBack turns 2 back into 50.
        brightness = new Level(MostShown, static value => ScreenEffectManager.GetInstance().SetBrightness(value / ShownPerShare));
        saturation = new Level(MostShown, static value => ScreenEffectManager.GetInstance().SetSaturation(value / ShownPerShare));
        musicLine = new SettingLine { Icon = Icons.Music, Key = "lab_music", Control = music };
        effectLine = new SettingLine { Icon = Icons.Sound, Key = "lab_effects", Control = effects };
        panels =
        [
            Panel(new SettingLine { Icon = Icons.Target, Key = "lab_target-color", Control = colors }),
            Panel(new SettingLine
            {
                Icon = Icons.CrosshairOff, Key = "lab_tactical", DetailKey = "lab_tactical-about", Control = tactical,
            }),
            Panel(musicLine, new Rule(), effectLine),
            Panel(
                new SettingLine { Icon = Icons.Screen, Key = "lab_brightness", Control = brightness }, new Rule(),
                new SettingLine { Icon = Icons.Sliders, Key = "lab_saturation", Control = saturation }),
        ];
        // The menu reports a position, and ShowPanel uses it as an index into panels. Entries and
        // panels must therefore keep the same order and number.
        tabs = new Menu
        {
            Width = TabUnits, Changed = ShowPanel,
            Entries =
            [
                new("lab_general") { Icon = Icons.Target }, new("lab_mode") { Icon = Icons.Crosshair },
                new("lab_sound") { Icon = Icons.Sound }, new("lab_picture") { Icon = Icons.Screen },
            ],
        };
    }

    protected override Element Build() => new LabPage
    {
        Back = Leave, Heading = new Title { Key = "lab_settings", Wraps = false },
        Content = new Row
        {
            Spacing = 24, Align = Alignment.UpperLeft,
            Children = [tabs, new Column { Share = 1, Children = panels }],
        },
    };

    /// <summary>
    /// Panels start out visible, and the menu calls ShowPanel only on a change, so the first choice
    /// is made here.
    /// </summary>
    protected internal override void InitUIObjects() => ShowPanel(0);

    protected override void OnShowCallBack()
    {
        // Sound that is switched off shows as 0, whatever volume the manager holds: a stored 0.6
        // comes back once the switch is on.
        music.SetWithoutNotify(UserSettings.ins.openBGM ? SoundManager.GetInstance().GetBGMVolum() : 0);
        effects.SetWithoutNotify(UserSettings.ins.openEffect ? SoundManager.GetInstance().GetSoundEffectsVolume() : 0);
        // Must follow both volumes, since it reads the sliders, and setting them without notice
        // does not run the callbacks that would call it.
        ShowSilence();
        brightness.SetWithoutNotify(ScreenEffectManager.GetInstance().GetBrightness() * ShownPerShare);
        saturation.SetWithoutNotify(ScreenEffectManager.GetInstance().GetSaturation() * ShownPerShare);
        tactical.SetWithoutNotify(VirtualMouse.GetInstance().TacticalMode);
        colors.Refresh();
    }

    protected override void Leave() => GoTo(nameof(MainScreenUIView));

    private static Card Panel(params Element[] lines) => new() { Padding = new Edges(36, 20), Spacing = 8, Children = lines };

    /// <summary>Whoever turns it up wants to hear it, also after he has switched it off at home.</summary>
    private static void SwitchOn(ref bool isOpen, float volume)
    {
        // Only a volume above 0 opens a closed switch, so dragging up from silence saves once, at
        // the first step. Turning down to 0 leaves the switch open.
        if (isOpen || volume <= 0) return;
        isOpen = true;
        UserSettings.ins.Save();
    }

    private void SetMusic(float volume)
    {
        SwitchOn(ref UserSettings.ins.openBGM, volume);
        SoundManager.GetInstance().SetBGMVolume(volume);
        ShowSilence();
    }

    private void SetEffects(float volume)
    {
        SwitchOn(ref UserSettings.ins.openEffect, volume);
        SoundManager.GetInstance().SetSoundEffectsVolume(volume);
        ShowSilence();
    }

    /// <summary>At 0 there is nothing to hear, and the sign says so.</summary>
    private void ShowSilence()
    {
        musicLine.Icon = music.Value > 0 ? Icons.Music : Icons.SoundOff;
        effectLine.Icon = effects.Value > 0 ? Icons.Sound : Icons.SoundOff;
    }

    private void ShowPanel(int tab)
    {
        for (var i = 0; i < panels.Length; i++) panels[i].IsVisible = i == tab;
    }

    /// <summary>A slider, and its value beside it.</summary>
    private sealed class Level(float most, Action<float> changed, string format = "0") : Section
    {
        private readonly Number number = new(Lettering.Strong)
        {
            Name = "Value", Format = format, Width = ValueUnits, Wraps = false, IsSteady = true, Align = Alignment.MiddleRight,
        };

        private readonly Slider slider = new() { Max = most, Width = SliderUnits };

        public float Value => slider.Value;

        public void SetWithoutNotify(float value)
        {
            slider.SetWithoutNotify(value);
            // The silent slider does not run its handler, so the number has to be set by hand.
            number.Value = value;
        }

        protected override Element Build()
        {
            // Set here because a field initializer cannot refer to number. The number changes
            // first, then the owner hears of it.
            slider.Changed = value =>
            {
                number.Value = value;
                changed(value);
            };
            return new Row { Children = [slider, number] };
        }
    }
}
