/*
 * Shows a sign, a state and an advice that follow WhoAims.Now.Hint. Build places the elements held
 * in the fields, and OnFrame afterwards changes only their keys, icon and tone, so the layout
 * isn't built again. Aside has to be set in the initializer, because Build decides by it whether
 * the row gets a further element.
 */
using Fletchwise.Device.Aiming;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Tells whether there is a controller, and how to play with what there is.</summary>
public sealed class ControllerHint : Section
{
    private const string Linked = "Connect_BLE_Connected";

    private readonly Symbol sign = new() { Icon = Icons.Unlink, Size = 36 };
    private readonly Strong state = new() { Name = "State", Wraps = false };
    private readonly Caption advice = new() { Name = "Advice", Tone = Tone.Soft };
    /// <summary>
    /// Being null, it differs from whichever hint comes first, so the first frame fills in the
    /// texts.
    /// </summary>
    private AimHint? shown; // null: none yet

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
        var hint = WhoAims.Now.Hint;
        // The hint is polled, and texts are set only when it has changed.
        if (hint == shown) return;
        shown = hint;
        (state.Key, advice.Key, sign.Icon) = hint switch
        {
            AimHint.NoController => ("home_no-controller", "home_play-without-controller", Icons.Unlink),
            AimHint.Mouse => ("home_mouse", "home_aim-with-mouse", Icons.Crosshair),
            AimHint.MouseAims => (Linked, "home_mouse-aims", Icons.Wireless),
            AimHint.Calibrate => (Linked, "home_calibrate-first", Icons.Wireless),
            AimHint.Centre => (Linked, "home_centre-first", Icons.Wireless),
            AimHint.ChooseArchery => (Linked, "home_choose-archery", Icons.Wireless),
            AimHint.ChooseShooting => (Linked, "home_choose-shooting", Icons.Wireless),
            _ => (Linked, "home_aim-to-choose", Icons.Wireless),
        };
        // The mouse is green as well: only a missing controller leaves the sign soft.
        sign.Tone = hint == AimHint.NoController ? Tone.Soft : Tone.Green;
    }
}
