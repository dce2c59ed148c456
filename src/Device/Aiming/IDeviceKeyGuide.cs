namespace Fletchwise.Device.Aiming;

/// <summary>
/// A guide that the player goes through with the controller's key. It sets itself as <see cref="AimHandler.KeyGuide"/>.
/// </summary>
public interface IDeviceKeyGuide
{
    void onClickDevice();
    void onLongClickDevice();
}
