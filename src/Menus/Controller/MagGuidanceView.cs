using Fletchwise.Device.Aiming;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The last step with a new controller: it is turned through every direction.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_MagGuidanceView)]
public sealed class MagGuidanceView : ViewBase
{
    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_MagGuidanceView);

    protected override Element? Build()
    {
        if (AimHandler.ins is not { } aim) return null;
        var run = new MagnetometerCalibration(aim);
        return WizardPage.Of(2, "controller_magnetometer", OnClick_Back,
            new CalibrationPanel(false, run, HeldController.LookOfFirst, "common_done", OnClick_Back) { Share = 1 });
    }
}
