/*
 * Draws one player's controller in two forms: a large card with status, battery and sensors, and a
 * small one that is a button to choose it. IsChosen swaps them, and both are kept up to date,
 * hidden or not. In each frame OnFrame takes Held once, moves the dots and calls Show only if
 * something differs from what was shown last. The page sets IsSwitching and IsNarrow from outside,
 * and those count as changes too.
 */
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Controller;

/// <summary>A player's place on the device page: with all there is to know while it is chosen, else a card to choose.</summary>
public sealed class DeviceView_ItemShow : Section
{
    private const float SmallUnits = 330, PictureUnits = 264;
    private const double DotSeconds = 0.5;
    private const string TextOfRedo = "116";

    /// <summary>
    /// One step per DotSeconds: after 1.2 seconds, 1.2 / 0.5 is cut to 2, so there are two dots; at
    /// 2 seconds the index is 4 % 4 = 0 and it begins again.
    /// </summary>
    private static readonly string[] Dots = ["", ".", "..", "..."];

    /// <summary>
    /// In this array and the next two, index 0 belongs to the large card and index 1 to the small
    /// one.
    /// </summary>
    private readonly Showcase[] pictures;
    private readonly Label[] names = [new Title { Name = "Name" }, new Heading { Name = "Name", Wraps = false }];
    private readonly LinkWords[] states = [new(), new()];
    private readonly Strong advice = new() { Name = "Advice", Tone = Tone.Soft };
    private readonly Battery battery = new() { HasNumber = true };
    private readonly Sensor gyroscope, magnetometer;
    private readonly Row link, mark;
    private readonly Column sensors;
    private readonly Card large;
    private readonly CardButton small;
    private readonly PlayerLink? playerLink;
    private (HeldController Held, bool IsMouse, bool IsSwitching, bool IsNarrow)? shown; // null: nothing yet
    private double connectingSeconds;

    /// <param name="calibrate">told whether it is the gyroscope; the other one is the magnetometer</param>
    public DeviceView_ItemShow(BluetoothPlayer player, Action choose, Action<bool> calibrate)
    {
        (Player, playerLink) = (player, PlayerLink.Of(player));
        var tone = player == BluetoothPlayer.FIRST_PLAYER ? Tone.Blue : Tone.Orange;
        var number = (int)player + 1;
        pictures =
        [
            new() { Width = PictureUnits, Tone = tone, Player = number }, new() { Share = 1, Tone = tone, Player = number },
        ];
        gyroscope = new("GyrCalibrate", "controller_gyroscope", Icons.Gyroscope, () => calibrate(true));
        magnetometer = new("MagCalibrate", "controller_magnetometer", Icons.Compass, () => calibrate(false));
        // Stands in for the large picture, which carries the player's number itself, when IsNarrow
        // hides it.
        mark = new Row { Children = [new PlayerMark { Player = number }] };
        link = new Row { Height = 40, Spacing = 24, Children = [states[0].Row, battery] };
        sensors = new Column
        {
            Spacing = 10, Padding = new Edges(0, 0, 0, 8),
            Children = [new Rule(), gyroscope.Row, new Rule(), magnetometer.Row],
        };
        large = new Card
        {
            Name = "Chosen", Share = 1, Padding = 16, Frame = tone,
            Children =
            [
                new Row
                {
                    Share = 1, Spacing = 32, Stretches = true,
                    Children =
                    [
                        pictures[0],
                        new Column
                        {
                            Share = 1, Spacing = 14, Padding = new Edges(0, 0, 16, 0),
                            Children = [new Space { Share = 1 }, mark, names[0], link, advice, sensors, new Space { Share = 1 }],
                        },
                    ],
                },
            ],
        };
        small = new CardButton
        {
            Name = "Choose", Width = SmallUnits, Padding = new Edges(16, 24, 16, 16), Spacing = 8, Clicked = choose,
            Children = [pictures[1], names[1], states[1].Row],
        };
    }

    public BluetoothPlayer Player { get; }

    /// <summary>null: what his controller really says</summary>
    public HeldController? Example { get; set; }

    /// <summary>The mouse plays, and nothing else was ever linked: it is a controller, too, but none that was unpacked.</summary>
    public bool IsMouse => Example is null && playerLink is { IsMouse: true };

    /// <summary>He is about to take another one.</summary>
    public bool IsSwitching { get; set; }

    /// <summary>Beside the other player and two families of models there is only room for words.</summary>
    public bool IsNarrow { get; set; }

    /// <summary>
    /// With an example there is no link to act on, so the page neither connects nor disconnects the
    /// real controller behind it.
    /// </summary>
    public PlayerLink? Link => Example is null ? playerLink : null;

    public bool IsChosen
    {
        set
        {
            (large.IsVisible, small.IsVisible) = (value, !value);
            // The chosen one takes the room that the others leave.
            GameObject.Need<LayoutElement>().FlexibleWidth = value ? 1 : 0;
        }
    }

    /// <summary>
    /// Worked out anew on each read, so code that needs one consistent state should keep it in a
    /// local, as OnFrame does.
    /// </summary>
    public HeldController Held => Example ?? HeldController.Of(Player, playerLink);

    protected override Element Build() => new Row { Stretches = true, Share = 1, Children = [large, small] };

    protected override void OnFrame()
    {
        var held = Held;
        connectingSeconds = held.Status == BluetoothStatusEnum.Connecting ? connectingSeconds + Clock.UnscaledFrameSeconds : 0;
        // This comes before the comparison below, because the dots move even while nothing else
        // changes.
        foreach (var state in states) state.Dots.Text = Dots[(int)(connectingSeconds / DotSeconds) % Dots.Length];
        var isMouse = IsMouse;
        // Compared part by part with ==. shown is null at first, so the first frame gets through.
        if ((held, isMouse, IsSwitching, IsNarrow) == shown) return;
        shown = (held, isMouse, IsSwitching, IsNarrow);
        Show(held, isMouse);
    }

    private void Show(HeldController held, bool isMouse)
    {
        // Null for the mouse even if its type has a model, so the battery and the sensors stay
        // hidden for it.
        var model = isMouse ? null : ControllerModel.Of(held.Type);
        ShowModel(model, isMouse, isEmpty: held.Type == AimDeviceType.NONE);
        ShowStatus(held.Status);
        link.IsVisible = states[1].Row.IsVisible = model is not null || held.Status == BluetoothStatusEnum.Connecting;
        battery.IsVisible = model is not null && held is { IsLinked: true, BatteryPercent: not null };
        battery.Percent = held.BatteryPercent;
        // For a known model, IsSwitching wins over the plain advice to connect. The next line
        // hides the advice while such a model is linked, so a switch asks for the new one only
        // once the link is gone.
        advice.Key = isMouse ? "home_aim-with-mouse" : model is null || IsSwitching ? "controller_which" : "guidance_connect";
        advice.IsVisible = model is null || !held.IsLinked;
        sensors.IsVisible = model is not null && held is { IsLinked: true, NeedsSensors: true };
        // At most one sensor is put forward at a time: with neither done it is the gyroscope, once
        // that is done the magnetometer, and with both done none.
        gyroscope.Show(held.HasGyroscope, isNext: !held.HasGyroscope);
        magnetometer.Show(held.HasMagnetometer, isNext: held is { HasGyroscope: true, HasMagnetometer: false });
    }

    /// <param name="model">null: it is the mouse, or no model of ours</param>
    private void ShowModel(ControllerModel? model, bool isMouse, bool isEmpty)
    {
        // model is null for the mouse too, so isMouse has to tell it from an unknown or missing
        // controller.
        foreach (var picture in pictures) picture.Path = model?.Picture ?? (isMouse ? "art/device-mouse" : "art/device-unknown");
        pictures[0].IsVisible = !IsNarrow;
        mark.IsVisible = IsNarrow;
        foreach (var name in names)
        {
            // A model has a ready Name; the other cases are word keys. isEmpty parts having no
            // controller from having one whose type has no model.
            if (model is null) name.Key = isMouse ? "controller_mouse" : isEmpty ? "home_no-controller" : "controller_unknown";
            else name.Text = model.Name;
        }
    }

    private void ShowStatus(BluetoothStatusEnum status)
    {
        // Every status besides these two, a failed link included, looks unlinked.
        var (sign, tone) = status switch
        {
            BluetoothStatusEnum.ConnectSuccess => (Icons.Check, Tone.Green),
            BluetoothStatusEnum.Connecting => (Icons.Wireless, Tone.Blue),
            _ => (Icons.Unlink, Tone.Soft),
        };
        foreach (var state in states)
        {
            (state.Sign.Icon, state.Sign.Tone) = (sign, tone);
            // The usual word for it is what a button says.
            state.Text.Key = status == BluetoothStatusEnum.Connect
                ? "Connect_BLE_None"
                : BluetoothStatus.GetStatusTextKey(status);
            state.Text.Tone = tone;
        }
    }

    /// <summary>Whether it is linked, in words.</summary>
    private sealed class LinkWords
    {
        public Symbol Sign { get; } = new() { Icon = Icons.Unlink };
        public Strong Text { get; } = new() { Name = "State", Wraps = false };
        /// <summary>
        /// The fixed width keeps the row from shifting as the number of dots changes.
        /// </summary>
        public Strong Dots { get; } = new() { Name = "Dots", Wraps = false, Width = 24, Tone = Tone.Blue };

        /// <summary>
        /// Made on the first read and kept: Show sets IsVisible through this property, and a new
        /// row each time would leave the one on the page unchanged.
        /// </summary>
        public Row Row
            => field ??= new Row { Name = "Link", Spacing = 0, Children = [Sign, new Space { Width = 12 }, Text, Dots] };
    }

    /// <summary>One of its sensors, and the way to calibrate it.</summary>
    private sealed class Sensor
    {
        private readonly Symbol tick = new() { Icon = Icons.Check, Tone = Tone.Green };
        private readonly PrimaryButton next;
        private readonly Button button;

        public Sensor(string name, string key, Icon icon, Action calibrate)
        {
            // Both buttons have the same name and do the same; Show leaves just one of them
            // visible, so there is a single one to press.
            next = new PrimaryButton
            {
                Name = name, Key = "Gyro_Initialization", Icon = Icons.Calibrate, IsSmall = true, Clicked = calibrate,
            };
            button = new Button { Name = name, IsSmall = true, Clicked = calibrate };
            Row = new Row
            {
                Height = 64, Spacing = 14,
                Children =
                [
                    new Symbol { Icon = icon, Tone = Tone.Soft }, new Strong { Key = key, Wraps = false }, tick,
                    new Space { Share = 1 }, next, button,
                ],
            };
        }

        public Row Row { get; }

        /// <param name="isNext">it is what the player should do now</param>
        public void Show(bool isDone, bool isNext)
        {
            (tick.IsVisible, next.IsVisible, button.IsVisible) = (isDone, isNext, !isNext);
            // Only this button needs a second text, since isNext is passed as true only while the
            // sensor isn't done.
            button.Key = isDone ? TextOfRedo : "Gyro_Initialization";
        }
    }
}
