namespace Fletchwise.Device.Aiming;

/// <summary>
/// A game whose crosshair the key of an infrared controller shows and hides. It sets itself as
/// <see cref="AimHandler.Crosshair"/>.
/// </summary>
public interface ICrosshairSwitch
{
    void ToggleCrosshair();
}
