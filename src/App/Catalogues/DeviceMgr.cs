using Fletchwise.App.Accounts;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Catalogues;

/// <summary>The bows and arrows that the game offers, and which of them the player uses.</summary>
public sealed class DeviceMgr
{
    public static readonly DeviceBowConfig DeviceBow1000 = new()
    { id = 1000, model = 1, type = DeviceConfig.Bow, name = 201000, detail = 211000, difficulty = 3, pound = 18 };

    public static readonly DeviceBowConfig DeviceBow1001 = new()
    { id = 1001, model = 1, type = DeviceConfig.Bow, name = 201001, detail = 211001, difficulty = 5, pound = 25 };

    public static readonly DeviceConfig DeviceArrow2000 = new()
    { id = 2000, model = 2, type = DeviceConfig.Arrow, name = 201002, detail = 211002, difficulty = 3 };

    private static readonly Slot<DeviceMgr> Made = new(() => new DeviceMgr());

    private DeviceMgr() { }

    public static DeviceMgr ins => Made.Value;

    private static UserInfo User => LoginMgr.myUserInfo;

    /// <summary>null: none has this number</summary>
    public DeviceConfig? GetDeviceConfig(int id) => id switch
    {
        1000 => DeviceBow1000,
        1001 => DeviceBow1001,
        2000 => DeviceArrow2000,
        _ => null,
    };

    public List<DeviceInfo> GetMyDeviceList()
    {
        if (User.deviceList.Count == 0)
        {
            User.deviceList.Add(new DeviceInfo { id = DeviceBow1000.id, inuse = true });
            User.deviceList.Add(new DeviceInfo { id = DeviceArrow2000.id, inuse = true });
            User.Save();
        }

        foreach (var device in User.deviceList) device.config = GetDeviceConfig(device.id);
        return User.deviceList;
    }

    /// <summary>In place of the others of its kind.</summary>
    public void UseDevice(DeviceInfo info)
    {
        if (GetDeviceConfig(info.id)?.type is not { } type) return;
        foreach (var device in GetMyDeviceList())
            if (device.config?.type == type)
                device.inuse = false;
        info.inuse = true;
        User.Save();
    }

    /// <summary>null: none of the kind is in use</summary>
    public (DeviceInfo? Bow, DeviceInfo? Arrow) GetCurrentFletchwiseInfo()
        => (GetMyDeviceList().FindLast(IsUsed(DeviceConfig.Bow)), GetMyDeviceList().FindLast(IsUsed(DeviceConfig.Arrow)));

    public int GetCurrentBowPound()
        => GetMyDeviceList().Find(IsUsed(DeviceConfig.Bow))?.config is DeviceBowConfig bow ? bow.pound : 0;

    private static Predicate<DeviceInfo> IsUsed(int type) => device => device.inuse && device.config?.type == type;
}
