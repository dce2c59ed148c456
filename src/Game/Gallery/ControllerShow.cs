/*
 * Opens the device view on made-up controllers, so that its looks can be seen with no device at
 * hand. Build picks an example by number, hands its controllers to the view's items in order, and
 * only then makes the view on a canvas.
 */
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>The device page with controllers that nobody here has: one, two, one that is switched off, a gun.</summary>
internal static class ControllerShow
{
    /// <summary>
    /// An inner array is one example, and its place is the number that Build takes.
    /// </summary>
    private static readonly HeldController[][] examples =
    [
        [new(AimDeviceType.TAVRO2, BluetoothStatusEnum.ConnectSuccess, 82, true, true)],
        [
            new(AimDeviceType.TAVRO2, BluetoothStatusEnum.ConnectSuccess, 82, true, true),
            new(AimDeviceType.MELQORA, BluetoothStatusEnum.Connecting),
        ],
        [new(AimDeviceType.TAVRO2)],
        [new(AimDeviceType.PistolK7, BluetoothStatusEnum.ConnectSuccess, 12)],
    ];

    /// <param name="number">of the example</param>
    public static void Build(int number)
    {
        var page = new DeviceViewInfrared();
        // A number out of range shows the nearest example: -1 gives the first and 9 the last.
        var held = examples[Math.Clamp(number, 0, examples.Length - 1)];
        for (var i = 0; i < held.Length; i++) page.deviceViewItems[i].Example = held[i];
        // The second item is hidden when the example has a single controller.
        page.deviceViewItems[1].IsVisible = held.Length > 1;
        _ = new GameObject("Controllers", new RectTransform()) { With = [new Canvas()], Children = [ViewTemplates.Make(page)] };
    }
}
