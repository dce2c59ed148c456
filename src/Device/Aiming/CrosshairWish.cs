using Fletchwise.App.Settings;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Aiming;

/// <summary>Whether a game shows its crosshair. The player says so with a button, or with the key of the controller.</summary>
public sealed class CrosshairWish : Component, ICrosshairSwitch
{
    /// <summary>On while the crosshair is wanted.</summary>
    public ToolSwitch Button { get; } = new() { Name = "BtnCrosshair", Icon = Icons.Crosshair };

    /// <summary>Never beside the pointer, and always for who centres the aim.</summary>
    public bool IsSeen => AutoResetView.ins.Exists()
        || (Button.IsOn && UserSettings.ins.openCrossHair && SB_EventSystem.ins is not { simulateMouseIsAwaked: true });

    public void ToggleCrosshair() => Button.IsOn = !Button.IsOn;

    protected override void OnCreated()
    {
        // A bow that aims by its motion has no such button.
        Button.SetWithoutNotify(AimHandler.bRuning9Axis() || InfraredDemo.ins?.bInitCrosshairShow() != false);
        Button.Changed = static isOn => InfraredDemo.ins?.setCrosshairValue(isOn);
        if (AimHandler.ins is { } aim) aim.Crosshair = this;
    }
}
