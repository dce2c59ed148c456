namespace ArclumeSDK.CMD;

/// <summary>A phone's library that pairs a controller with its player and links it. It calls back on its own threads.</summary>
public interface ICMDBleManager
{
    void setCmdBleCallback(ICMDBleCallback callback);

    void setUUIDs(string service, string write, string notify);

    /// <summary>Shows the player what is near, and lets him pick.</summary>
    /// <param name="pattern">a regular expression for the names</param>
    void startScan(string pattern, ICMDScannerCallback callback);

    /// <returns>whether an attempt was begun; so with the writes</returns>
    bool connectMac(string mac);

    void disconnect();

    bool writeBytes(byte[] bytes);

    bool writeString(string text);
}
