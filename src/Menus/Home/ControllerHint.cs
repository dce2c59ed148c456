using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Virtual;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Tells whether there is a controller, and how to play with what there is.</summary>
public sealed class ControllerHint : Section
{
    private static readonly Hint
        Nothing = new("home_no-controller", "home_play-without-controller", Icons.Unlink, Tone.Soft),
        Mouse = new("home_mouse", "home_aim-with-mouse", Icons.Crosshair, Tone.Green),
        Controller = new("Connect_BLE_Connected", "home_aim-to-choose", Icons.Wireless, Tone.Green),
        Lit = Controller with { Advice = "home_mouse-aims" },
        Uncalibrated = Controller with { Advice = "home_calibrate-first" };

    private readonly Symbol sign = new() { Icon = Nothing.Sign, Size = 36 };
    private readonly Strong state = new() { Name = "State", Wraps = false };
    private readonly Caption advice = new() { Name = "Advice", Tone = Tone.Soft };
    private Hint? shown; // null: none yet

    /// <summary>What can be done here beside playing; null: nothing</summary>
    public Element? Aside { get; init; }

    protected override Element Build() => new Card
    {
        Padding = new(24, 8),
        Children =
        [
            new Row
            {
                Spacing = 20, Height = 88,
                Children =
                [
                    sign, new Column { Share = 1, Spacing = 2, Children = [state, advice] },
                    .. Aside is null ? [] : (Element[])[Aside],
                ],
            },
        ],
    };

    protected override void OnFrame()
    {
        var hint = HintNow();
        if (hint == shown) return;
        shown = hint;
        (state.Key, advice.Key) = (hint.State, hint.Advice);
        (sign.Icon, sign.Tone) = (hint.Sign, hint.Tone);
    }

    private static Hint HintNow()
    {
        if (PlayerAim.First.Controller is not { IsLinked: true }) return Nothing;
        if (!BluetoothStatus.IsAllConnected()) return Mouse;
        // The player's own gun shoots, and the mouse only aims for it.
        if (SimulateMouseController.ins is { IsMouseInHand: true }) return MouseArcher.IsPlaying ? Mouse : Lit;
        // Before it has told its address, nobody knows how it is calibrated.
        return AimHandler.ins is { IsBlind: true } && BluetoothAim.ins is { curMac: not null } ? Uncalibrated : Controller;
    }

    private sealed record Hint(string State, string Advice, Icon Sign, Tone Tone);
}
