using ArclumeSDK.Logging;
using Fletchwise.Engine.Storage;

namespace ArclumeSDK.Linking;

/// <summary>Which controller is the user's, as the store keeps it.</summary>
internal sealed class OwnDevice(Store store)
{
    private const string keyPrefix = "aim-device-info-";

    private string storeKey = ""; // of the loaded one

    /// <summary>null: none is loaded, and any controller will do</summary>
    public AimDeviceInfo? aimDeviceInfo { get; private set; }

    /// <summary>The stored one, or a new one whose controller is still to come.</summary>
    public void Begin(string userTags, int deviceId, bool bRecreateDeviceInfo)
    {
        Forget();
        Load(userTags, deviceId);
        if (aimDeviceInfo is not null && !bRecreateDeviceInfo) return;
        storeKey = KeyOf(userTags, deviceId);
        Save(new(deviceId));
    }

    /// <returns>the one loaded before, if none is stored</returns>
    public AimDeviceInfo? Load(string userTags, int deviceId)
    {
        var key = KeyOf(userTags, deviceId);
        if (store.Record<AimDeviceInfo>(key) is { } stored) (aimDeviceInfo, storeKey) = (stored, key);
        return aimDeviceInfo;
    }

    /// <summary>The same without loading it: the controller that is linked stays whose it was.</summary>
    public AimDeviceInfo? Find(string userTags, int deviceId)
        => store.Record<AimDeviceInfo>(KeyOf(userTags, deviceId)) ?? aimDeviceInfo;

    public void Clear(string userTags, int deviceId)
    {
        var key = KeyOf(userTags, deviceId);
        store.Delete(key);
        if (key == storeKey) Forget();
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
        store.SetRecord(storeKey, info);
    }

    private static string KeyOf(string userTags, int deviceId) => keyPrefix + userTags + deviceId;
}
