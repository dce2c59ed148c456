using Fletchwise.App.Sound;
using Fletchwise.App.Widgets;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Device.Centring;

/// <summary>The button beside a game with which a player whose aim has drifted says where the middle is.</summary>
public static class CentringButton
{
    /// <summary>Held for long, it wakes the pointer instead: that is moved by the motion of a bow alone.</summary>
    public static void CentresWith(this ToolButton button, Action centre)
    {
        var press = button.GameObject.Add(new LongPressMonitor());
        press.onLongPress += static () =>
        {
            if (PlayerAim.First.FollowsLight) return;
            AudioMgr.ins.PlayBtn();
            SB_EventSystem.ins?.AwakenSimulateMouse();
        };
        button.Clicked = () =>
        {
            if (!press.isLongPress || PlayerAim.First.FollowsLight) centre();
        };
    }
}
