using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Aiming;

/// <summary>Whether a game shows its crosshair. The player says so with a button, or with the key of the controller.</summary>
public sealed class CrosshairWish : Component, ICrosshairSwitch
{
    private bool isWished = true; // by the player of this game

    /// <summary>As the player left it. A bow that aims by its motion has no such button, and always shows where.</summary>
    public static bool WasWished
        => !PlayerAim.First.FollowsLight || InfraredDemo.ins is not { } camera || camera.getCrosshairValue() == 1;

    /// <summary>Lit while the crosshair is wanted.</summary>
    public ToolSwitch Button { get; } = new() { Name = "BtnCrosshair", Icon = Icons.Crosshair };

    /// <summary>Whether crosshairs are wanted at all, in any game.</summary>
    public bool open { get; set; } = UserSettings.ins.openCrossHair;

    /// <summary>Whether it is wanted now: never beside the pointer.</summary>
    public bool onlyShow
    {
        get => isWished && !PlayerAim.First.IsPointing;
        set => Button.SetWithoutNotify(isWished = value);
    }

    /// <summary>Whoever centres the aim always sees it.</summary>
    public bool IsSeen => AutoResetView.ins.Exists() || (open && onlyShow);

    /// <summary>As if the button was pressed, where there is one.</summary>
    public void ToggleCrosshair()
    {
        if (Button.IsVisible) AudioMgr.ins.PlayBtn();
        Switch(!isWished);
    }

    protected override void OnCreated()
    {
        Read();
        PlayerAim.First.WayChanged += Read;
        Button.Changed = Switch;
        if (AimHandler.ins is { } aim) aim.Crosshair = this;
    }

    protected override void OnDestroyed() => PlayerAim.First.WayChanged -= Read;

    private void Read()
    {
        isWished = WasWished;
        Button.SetWithoutNotify(open && isWished);
    }

    private void Switch(bool isOn)
    {
        onlyShow = isOn;
        InfraredDemo.ins?.setCrosshairValue(isOn);
    }
}
