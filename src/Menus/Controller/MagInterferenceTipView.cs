using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Controller;

/// <summary>
/// A magnetometer found no rest: something near it is magnetic. The last good calibration is back once this is read.
/// </summary>
/// <param name="steps">ends the name of the drawing, as <see cref="Device.Models.ControllerModel.Steps"/></param>
public sealed class MagInterferenceTipView(Calibration run, string? steps) : Popup
{
    protected override Dialog Build() => new()
    {
        Children =
        [
            new Picture { Path = "art/step-no-magnets" + steps, IsWhole = true, Height = 300 },
            new Heading { Key = "guidance_failed", Align = Alignment.MiddleCenter },
            new PrimaryButton { Name = "BtnOK", Key = "common_close", Clicked = Close },
        ],
    };

    protected override void OnDestroyed() => run.Cancel();
}
