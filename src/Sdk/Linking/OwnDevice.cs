using ArclumeSDK.Logging;
using Fletchwise.Engine.Storage;

namespace ArclumeSDK.Linking;

/// <summary>Which controller is the user's, as the store keeps it.</summary>
internal sealed class OwnDevice(Store store)
{
    private const string keyPrefix = "aim-device-info-";

    private string userTags = "";
    private int deviceId = -1;

    /// <summary>null: none is loaded, and any controller will do</summary>
    public AimDeviceInfo? aimDeviceInfo { get; private set; }

    private string StoreKey => keyPrefix + userTags + deviceId;

    /// <summary>The stored one, or a new one whose controller is still to come.</summary>
    public void Begin(string userTags, int deviceId, bool bRecreateDeviceInfo)
    {
        Forget();
        Load(userTags, deviceId);
        if (aimDeviceInfo is not null && !bRecreateDeviceInfo) return;
        Save(new(deviceId));
    }

    /// <returns>the one loaded before, if none is stored</returns>
    public AimDeviceInfo? Load(string userTags, int deviceId)
    {
        (this.userTags, this.deviceId) = (userTags, deviceId);
        return aimDeviceInfo = store.Record<AimDeviceInfo>(StoreKey) ?? aimDeviceInfo;
    }

    public void Clear(string userTags, int deviceId)
    {
        (this.userTags, this.deviceId) = (userTags, deviceId);
        if (!store.Has(StoreKey)) return;
        store.Delete(StoreKey);
        Forget();
    }

    public void Forget() => aimDeviceInfo = null;

    /// <summary>Whether the controller of this address may stay. The first one becomes the user's.</summary>
    public bool Accepts(string mac)
    {
        if (aimDeviceInfo is not { } own) return true;
        if (own.bInitMac) return own.mac == mac;
        ArclumeLogger.ins.Log(this, "设置设备mac：" + mac);
        own.setInitMac(mac);
        Save(own);
        return true;
    }

    private void Save(AimDeviceInfo info)
    {
        aimDeviceInfo = info;
        store.SetRecord(StoreKey, info);
    }
}
