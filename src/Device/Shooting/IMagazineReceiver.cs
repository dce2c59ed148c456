namespace Fletchwise.Device.Shooting;

/// <summary>Something that counts rounds. It joins <see cref="ShootCheck.Magazines"/> when it is made.</summary>
public interface IMagazineReceiver
{
    void OnMagazineInserted();
    void OnMagazineRemoved();
}
