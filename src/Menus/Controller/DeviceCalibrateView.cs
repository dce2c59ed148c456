using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Controller;

/// <summary>The same calibrations over any screen, for a controller that is at hand.</summary>
public sealed class DeviceCalibrateView(AimHandler aim, bool isGyroscope) : Popup
{
    private const float Units = 1080;

    /// <param name="opener">what it lies over</param>
    public static void Create(Component opener, bool isGyroscope)
    {
        if (AimHandler.ins is { } aim) new DeviceCalibrateView(aim, isGyroscope).Open(opener);
    }

    protected override Dialog Build() => new()
    {
        Width = Units,
        Children =
        [
            new CalibrationPanel(isGyroscope, isGyroscope ? new GyroscopeCalibration(aim) : new MagnetometerCalibration(aim),
                HeldController.LookOfFirst, "common_done", Close)
            {
                Height = 430,
            },
        ],
    };
}
