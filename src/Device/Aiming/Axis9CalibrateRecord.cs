using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Device.Aiming;

/// <summary>
/// Keeps the calibration of every controller under its MAC address: here, and for signed-in players at the server too.
/// </summary>
public sealed class Axis9CalibrateRecord(AimHandler aim, Store store)
{
    private readonly Dictionary<string, string> cacheCalibrateRecords = [];
    private string lastMac = "";
    private string restoredMac = ""; // whose calibration the handler has

    /// <summary>Whether a good calibration of this controller was saved, and no later one cancelled.</summary>
    public bool HasCalibrateOkRecord(string mac) => store.Whole(OkKey(mac)) == 1;

    public void SetCalibrateOkRecord(string mac, bool ok) => store.Set(OkKey(mac), ok ? 1 : 0);

    public void CacheCalibrateRecord(string mac, string record)
    {
        if (string.IsNullOrWhiteSpace(mac) || string.IsNullOrWhiteSpace(record)) return;
        cacheCalibrateRecords[mac] = record;
    }

    /// <summary>Back to the last good calibration.</summary>
    public void ResumeCalibrateRecord(string mac)
    {
        if (cacheCalibrateRecords.TryGetValue(mac, out var record)) aim.ResumeCalibrateRecord(record);
    }

    /// <summary>A controller told its address: its calibration is wanted.</summary>
    public void Fetch(string mac)
    {
        lastMac = mac;
        LoginMgr.Session?.Call("userComp.saveMac2", mac, aim.DeviceType);
        if (CommonConfig.StandaloneMode && store.Text(RecordKey(mac)) is { Length: > 0 } record) Receive(record);
    }

    /// <summary>The answer to <see cref="Fetch"/>.</summary>
    public void Receive(string record)
    {
        CacheCalibrateRecord(lastMac, record);
        // It begins without a pose: a controller that only comes back goes on with what it has.
        if (restoredMac == lastMac) return;
        restoredMac = lastMac;
        aim.ResumeCalibrateRecord(record);
    }

    /// <summary>The handler began anew.</summary>
    public void Forget() => restoredMac = "";

    /// <exception cref="InvalidOperationException">no controller has told its address</exception>
    public void Save(string record)
    {
        if (BluetoothAim.ins?.curMac is not { } mac) throw new InvalidOperationException("没有Mac无法上传九轴数据");

        CacheCalibrateRecord(mac, record);
        SetCalibrateOkRecord(mac, true);
        LoginMgr.Session?.Call("userComp.saveCalibrateRecord2", aim.DeviceType, record, mac);
        if (CommonConfig.StandaloneMode) store.Set(RecordKey(mac), record);
    }

    private static string OkKey(string mac) => "CalibrateOkRecord" + mac;

    private static string RecordKey(string mac) => $"CalibrateDataStorage_{mac}_1.0.0";
}
