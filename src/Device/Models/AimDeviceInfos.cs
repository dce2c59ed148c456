namespace Fletchwise.Device.Models;

/// <summary>The controllers of one user, as stored.</summary>
public sealed class AimDeviceInfos
{
    public List<AimDeviceInfo> arry = [];
}
