using Fletchwise.App.Server;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Device.Aiming;

/// <summary>
/// Keeps the calibration of every controller under its MAC address: here, and for signed-in players at the server too.
/// </summary>
public sealed class Axis9CalibrateRecord(AimHandler aim, Store store) : ICalibratedAim
{
    private readonly Dictionary<string, string> cacheCalibrateRecords = [];
    private string restoredMac = ""; // whose calibration the handler has

    int ICalibratedAim.DeviceType => aim.DeviceType;

    /// <summary>The player calibrates it anew: what was kept only comes back when he thinks better of it.</summary>
    public bool IsRenewed { get; set; }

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

    /// <summary>A calibration that was kept, here or at the server.</summary>
    /// <returns>false: it is of no use</returns>
    public bool ResumeCalibrateRecord(string mac, string record)
    {
        // It begins without a pose: a controller that only comes back goes on with what it has.
        if (restoredMac == mac && cacheCalibrateRecords.GetValueOrDefault(mac) == record) return true;
        if (!IsRenewed && !aim.ResumeCalibrateRecord(record)) return false;
        restoredMac = mac;
        CacheCalibrateRecord(mac, record);
        return true;
    }

    /// <summary>The controller told its address: its calibration is wanted.</summary>
    public void Fetch() => UserComp.Instance.saveMac(this);

    /// <summary>The handler still has the calibration of another controller than this one.</summary>
    public bool AreOfAnother(string mac) => restoredMac != "" && restoredMac != mac;

    /// <summary>The handler began anew.</summary>
    public void Forget() => restoredMac = "";

    /// <exception cref="InvalidOperationException">no controller has told its address</exception>
    public void Save(string record)
    {
        if (BluetoothAim.ins?.curMac is not { } mac) throw new InvalidOperationException("没有Mac无法上传九轴数据");

        CacheCalibrateRecord(mac, record);
        SetCalibrateOkRecord(mac, true);
        UserComp.Instance.saveCalibrateRecord(aim.DeviceType, record, mac);
    }

    void ICalibratedAim.InitGyr(string record) => aim.m_axisHandler.InitGyr(record);

    void ICalibratedAim.InitMag(string record) => aim.m_axisHandler.InitMag(record);

    private static string OkKey(string mac) => "CalibrateOkRecord" + mac;
}
