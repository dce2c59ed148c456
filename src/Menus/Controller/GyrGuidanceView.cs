/*
 * Shows the gyroscope step for the chosen player in a CalibrationPanel, whose OnClick_Next leads
 * on to the magnetometer page.
 */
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
        var player = PlayerLink.ChosenPlayer;
        // Without a link there is no page to build, hence null. Step 1 is the second of three, as
        // WizardPage counts from 0.
        return PlayerLink.Of(player) is not { } link ? null
            : WizardPage.Of(1, "controller_gyroscope", OnClick_Back,
                new CalibrationPanel(true, link, HeldController.ModelOf(player), "common_next", OnClick_Next) { Share = 1 });
    }

    private void OnClick_Next()
    {
        OnClick_Back();
        Doors.ShowPath(ViewManager2.Path_MagGuidanceView);
    }
}
