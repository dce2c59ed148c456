using Fletchwise.Device.Aiming;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The second step with a new controller: it lies still.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_GyrGuidanceView)]
public sealed class GyrGuidanceView : ViewBase
{
    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_GyrGuidanceView);

    protected override Element? Build()
    {
        if (AimHandler.ins is not { } aim) return null;
        var run = new GyroscopeCalibration(aim);
        return WizardPage.Of(1, "controller_gyroscope", OnClick_Back,
            new CalibrationPanel(true, run, HeldController.LookOfFirst, "common_next", OnClick_Next) { Share = 1 });
    }

    private void OnClick_Next()
    {
        OnClick_Back();
        Doors.ShowPath(ViewManager2.Path_MagGuidanceView);
    }
}
