namespace Fletchwise.Device.Shooting;

/// <summary>Something that shoots when the controller does. It joins <see cref="ShootCheck.Shooters"/> when it is made.</summary>
public interface IShotReceiver
{
    void OnShot(float metersPerSecond);
}
