using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>
/// The last step with a new controller: it is turned through every direction. The first time, a first shot follows.
/// </summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_MagGuidanceView)]
public sealed class MagGuidanceView : ViewBase
{
    // The full ring is worth a look.
    private const float SecondsToSee = 1;

    private readonly BluetoothPlayer player = PlayerLink.ChosenPlayer;

    private static string FirstTimeKey => OwnValues.KeyOf("entry-guider-one-");

    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_MagGuidanceView);

    protected override Element? Build()
    {
        if (PlayerLink.Of(player) is not { } link) return null;
        var panel = new CalibrationPanel(false, link, HeldController.ModelOf(player), "common_done", GoOn) { Share = 1 };
        panel.Finished += () => After(SecondsToSee, () =>
        {
            GoOn();
            // Home asks only the first player for it, and the second one would aim past his target.
            if (player == BluetoothPlayer.SECOND_PLAYER) PopupMgr.ins.ShowTip(Words.Of("guidance_middle_how"));
        });
        return WizardPage.Of(2, "controller_magnetometer", OnClick_Back, panel);
    }

    private void GoOn()
    {
        if (player == BluetoothPlayer.SECOND_PLAYER || Stage.Store.Whole(FirstTimeKey) == 1) WizardPage.End(OnClick_Back);
        else ShootFirst();
    }

    private void ShootFirst()
    {
        Log.Info("-----进入射箭场景！");
        if (NewUserGuiderManager.ins is { } guide)
        {
            guide.curConfigKey = NewUserGuiderManager.CentringStep;
            guide.isNewModule = HeldController.RecordOf(player) is { type: (int)AimDeviceType.MELQORA };
        }

        if (AimHandler.ins is { } aim) aim.bInitOne = true;
        Stage.Store.Set(FirstTimeKey, 1);
        Doors.PlayFirstShots();
    }
}
