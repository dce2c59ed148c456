namespace ArclumeSDK.Linking;

/// <summary>One controller of one user, as stored.</summary>
public sealed class AimDeviceInfo(int id)
{
    public int id = id;

    /// <summary>Only the controller with this <see cref="mac"/> is the user's.</summary>
    public bool bInitMac;

    public string mac = "";

    public void setInitMac(string mac) => (this.mac, bInitMac) = (mac, true);

    public void resetInitMac() => (mac, bInitMac) = ("", false);
}
