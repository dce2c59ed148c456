/*
 * Shows a card whose sign, state and advice follow the Bluetooth link. OnFrame polls the link and
 * the mouse, and touches the card only when the advice changes.
 */
using Fletchwise.Game.Device.Linking;
using Fletchwise.Game.Device.Pointing;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Game.Screens.Home;

/// <summary>Tells whether there is a controller, and how to play with what there is.</summary>
public sealed class ControllerHint : Section
{
    /// <summary>
    /// These first values are those of the unlinked case, so OnFrame has nothing to do until a
    /// controller is linked.
    /// </summary>
    private readonly Symbol sign = new() { Icon = Icons.Unlink, Size = 36 };
    private readonly Strong state = new() { Name = "State", Key = "home_no-controller", Wraps = false };
    private readonly Caption advice = new() { Name = "Advice", Key = "home_play-without-controller", Tone = Tone.Soft };

    protected override Element Build() => new Card
    {
        Padding = new(24, 8),
        Children =
        [
            new Row
            {
                Spacing = 20, Height = 88,
                Children = [sign, new Column { Share = 1, Spacing = 2, Children = [state, advice] }],
            },
        ],
    };

    protected override void OnFrame()
    {
        var isLinked = BluetoothAim.ins?.status == BluetoothStatusEnum.ConnectSuccess;
        var adviceKey = !isLinked ? "home_play-without-controller"
            : SimulateMouseController.ins is { IsMouseInHand: true } ? "home_aim-with-mouse"
            : "home_aim-to-choose";
        // The advice key stands for the whole state: linked and unlinked never share one, so an
        // equal key means that sign and state are right too.
        if (advice.Key == adviceKey) return;

        advice.Key = adviceKey;
        state.Key = isLinked ? "Connect_BLE_Connected" : "home_no-controller";
        (sign.Icon, sign.Tone) = isLinked ? (Icons.Wireless, Tone.Green) : (Icons.Unlink, Tone.Soft);
    }
}
