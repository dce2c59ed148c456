/*
 * Carries the outcome of a scan back from the library's own threads: a device, or a numbered
 * failure.
 */
namespace ArclumeSDK.CMD;

public interface ICMDScannerCallback
{
    void onDeviceFound(string name, string address);

    /// <param name="state">a <see cref="CMDScanState"/></param>
    void onScanFailed(int state, string error);
}
