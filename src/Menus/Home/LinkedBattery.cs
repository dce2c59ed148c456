using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Shows how full the linked controller is, on the tab of its kind.</summary>
internal sealed class LinkedBattery(HomeView_TopBarView tabs) : Component
{
    private const double FirstSeconds = 1, RepeatSeconds = 60;

    private readonly Battery battery = new() { HasNumber = true, IsVisible = false };
    private bool isOnTab;

    public void Render(int percent) => battery.Percent = percent;

    public void UpdateParent()
    {
        var container = tabs.GetCurrentTopBarButtonInfo().container;
        if (isOnTab) battery.Transform.SetParent(container, keepWorldPose: false);
        else battery.Raise(container, new Surround(Theme.Night, Flow: Axis.Across));
        isOnTab = true;
    }

    protected override void OnStarted()
    {
        PlayerAim.First.BatteryChanged += Render;
        Start(Ask());
    }

    protected override void OnFrame()
    {
        var isLinked = BluetoothStatus.IsAllConnected();
        if (battery.IsVisible == isLinked) return;
        battery.IsVisible = isLinked;
        if (isLinked) UpdateParent();
    }

    protected override void OnDestroyed() => PlayerAim.First.BatteryChanged -= Render;

    private IEnumerator<Wait> Ask()
    {
        while (true)
        {
            BluetoothAim.ins?.Commands.RequestBattery();
            yield return Wait.RealSeconds(battery.Percent is null ? FirstSeconds : RepeatSeconds);
        }
    }
}
