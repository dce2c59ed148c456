using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Shows how full the linked controllers are, on the tab of their kind.</summary>
internal sealed class LinkedBattery(HomeView_TopBarView tabs) : Component
{
    private readonly Battery first = new() { HasNumber = true, IsVisible = false };
    private readonly Battery second = new() { IsVisible = false };
    private bool isOnTab;

    public void Render(int percent) => first.Percent = percent;

    /// <param name="percent">null: the second player has none</param>
    public void RenderSecond(int? percent)
    {
        if (second.Percent == percent && second.IsVisible == percent is not null) return;
        second.Percent = percent;
        second.IsVisible = percent is not null;
        // The tabs have no room for the numbers of both.
        first.HasNumber = !second.IsVisible;
        if (second.IsVisible) UpdateParent();
    }

    public void UpdateParent()
    {
        var container = tabs.GetCurrentTopBarButtonInfo().container;
        foreach (var battery in (Battery[])[first, second])
            if (isOnTab) battery.Transform.SetParent(container, keepWorldPose: false);
            else battery.Raise(container, new Surround(Theme.Night, Flow: Axis.Across));
        isOnTab = true;
    }

    protected override void OnStarted() => first.Percent = DeviceBatteryView.ins?.batteryValue;

    protected override void OnFrame()
    {
        // A new controller tells it after some seconds: until then it would seem empty.
        var isKnown = BluetoothStatus.IsAllConnected() && first.Percent is not null;
        if (first.IsVisible == isKnown) return;
        first.IsVisible = isKnown;
        if (isKnown) UpdateParent();
    }
}
