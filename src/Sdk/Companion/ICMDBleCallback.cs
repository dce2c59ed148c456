namespace ArclumeSDK.CMD;

public interface ICMDBleCallback
{
    void onBLEConnected();

    void onBLEDisconnected();

    /// <summary>From now on it takes letters.</summary>
    void onBLEReady();

    /// <param name="data">any number of frames, each after its length in two bytes, the low one first</param>
    void onBLENotify(byte[]? data);
}
