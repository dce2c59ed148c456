namespace Fletchwise.Device.Models;

/// <summary>One player's controller, as stored.</summary>
public sealed class AimDeviceInfo(int id)
{
    /// <summary>Whose it is: a <see cref="Linking.BluetoothPlayer"/>.</summary>
    public int id = id;

    /// <summary>An <see cref="AimDeviceType"/>.</summary>
    public int type = (int)AimDeviceType.NONE;

    public int pos;

    /// <summary>Only the controller with this <see cref="mac"/> is the player's.</summary>
    public bool bInitMac;

    public string mac = "";

    public void setInitMac(string mac) => (this.mac, bInitMac) = (mac, true);

    public void resetInitMac() => (mac, bInitMac) = ("", false);
}
