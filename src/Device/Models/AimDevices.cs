using ArclumeSDK.Protocol;
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Device.Models;

/// <summary>
/// Which controller each player uses. Device pages choose a slot, edit a temporary record and put it in its place.
/// </summary>
public sealed class AimDevices(Store store, Log log)
{
    public Action? aimDeviceInfoChangeEvent;

    /// <summary>Of the selected slot; null: none was selected yet</summary>
    public AimDeviceInfo? aimDeviceInfo { get; private set; }

    /// <summary>What a device page is choosing; null: nothing</summary>
    public AimDeviceInfo? tempAimDeviceInfo { get; private set; }

    public AimDeviceInfos aimDeviceInfos { get; private set; } = new();

    public int deviceSelectIndex { get; private set; }

    private static string StoreKey => OwnValues.KeyOf("aim-device-info-");

    /// <summary>The first player holds a controller of this name, whatever he held last time.</summary>
    /// <returns>whether it is another model</returns>
    public bool Hold(string name)
    {
        var infos = store.Record<AimDeviceInfos>(StoreKey) ?? new();
        var own = infos.arry.Find(static info => info.id == (int)BluetoothPlayer.FIRST_PLAYER);
        if (own is not null && BluetoothDeviceConfig.IsListed(DeviceNames.Of((AimDeviceType)own.type), name)) return false;
        if (own is null) infos.arry.Add(own = new((int)BluetoothPlayer.FIRST_PLAYER));
        own.type = (int)DeviceNames.TypeOf(name);
        own.resetInitMac();
        store.SetRecord(StoreKey, infos);
        return true;
    }

    public void OnGetAimDeviceInfos()
    {
        if (store.Record<AimDeviceInfos>(StoreKey) is { } stored) aimDeviceInfos = stored;
        foreach (var info in aimDeviceInfos.arry)
            if (info.mac == VirtualController.UsualMac)
                info.resetInitMac();
        aimDeviceInfoChangeEvent.Tell();
    }

    public void OnSaveAimDeviceInfos()
    {
        aimDeviceInfoChangeEvent.Tell();
        store.SetRecord(StoreKey, aimDeviceInfos);
    }

    /// <summary>The next player has the same models, until his own records say otherwise, but not the same pieces.</summary>
    public void ForgetAddresses()
    {
        foreach (var info in aimDeviceInfos.arry) info.resetInitMac();
    }

    public void onClearAimDeviceInfosNew()
    {
        store.Delete(StoreKey);
        aimDeviceInfos = new();
    }

    public void onClear2PAimDeviceInfosNew()
    {
        OnGetAimDeviceInfos();
        aimDeviceInfos.arry.RemoveAll(static info => info.id == (int)BluetoothPlayer.SECOND_PLAYER);
        OnSaveAimDeviceInfos();
    }

    public void onCreateTempAimDeviceInfo()
    {
        tempAimDeviceInfo = new(deviceSelectIndex);
        log.Info($"onCreateTempAimDeviceInfo deviceSelectIndex:{deviceSelectIndex}");
    }

    /// <summary>Selects the record of the selected slot, or a new one.</summary>
    public void onCreateAimDeviceInfoById()
    {
        OnGetAimDeviceInfos();
        aimDeviceInfo = aimDeviceInfos.arry.FindLast(info => info.id == deviceSelectIndex);
        if (aimDeviceInfo is null) aimDeviceInfos.arry.Add(aimDeviceInfo = new(deviceSelectIndex));
        OnSaveAimDeviceInfos();
    }

    public void SetAimDeviceSelectIndex(int i)
    {
        if (i < 0) log.Warning($"selectIndex不能小于0:{i}");
        else deviceSelectIndex = i;
    }

    public void SetTempAimDeviceType(AimDeviceType t)
    {
        if (tempAimDeviceInfo is { } info) info.type = (int)t;
    }

    public void SetAimDeviceType(AimDeviceType t) => Change(info => info.type = (int)t);

    public void SetAimDeviceMac(string mac) => Change(info => info.setInitMac(mac));

    public void ResetAimDeviceMac() => Change(info => info.resetInitMac());

    /// <summary>From now on this very piece is the player's, whichever slot a page shows.</summary>
    /// <param name="type">of it, where he has chosen none</param>
    public void Own(BluetoothPlayer player, string mac, AimDeviceType type)
    {
        var own = Find(player);
        if (own is null) aimDeviceInfos.arry.Add(own = new((int)player));
        if (own.type == (int)AimDeviceType.NONE) own.type = (int)type;
        // Whoever had it before them has swapped with him, and would look for it in vain.
        foreach (var other in aimDeviceInfos.arry)
            if (other.mac == mac)
                other.resetInitMac();
        own.setInitMac(mac);
        // The selected record may come from an earlier reading, perhaps of another player's.
        if (aimDeviceInfo?.id == own.id) aimDeviceInfo = own;
        OnSaveAimDeviceInfos();
    }

    /// <summary>null: this player has none</summary>
    public AimDeviceInfo? GetAimDeviceInfo(BluetoothPlayer player)
    {
        if (Find(player) is { } info) return info;
        log.Warning($"未找到 {player} 的 AimDeviceInfo");
        return null;
    }

    /// <summary>The same, where it is no wonder that he has none.</summary>
    public AimDeviceInfo? Find(BluetoothPlayer player)
    {
        foreach (var info in aimDeviceInfos.arry)
            if (info.id == (int)player)
                return info;
        return null;
    }

    /// <summary>The address of the very piece that is this player's; null: none is yet</summary>
    public string? MacOf(BluetoothPlayer player) => Find(player) is { bInitMac: true } own ? own.mac : null;

    public bool Has(BluetoothPlayer player, AimDeviceType type) => Find(player)?.type == (int)type;

    public bool isTAVROPRO(BluetoothPlayer p) => Has(p, AimDeviceType.TAVROPRO);

    public bool isMELQORAPro(BluetoothPlayer p) => Has(p, AimDeviceType.MELQORAPRO);

    private void Change(Action<AimDeviceInfo> change)
    {
        if (aimDeviceInfo is not { } changed) return;
        change(changed);

        // The list may have been read again since: its record is then another object of the same slot.
        var records = aimDeviceInfos.arry;
        for (var i = 0; i < records.Count; i++)
            if (records[i].id == changed.id)
                records[i] = changed;
        OnSaveAimDeviceInfos();
    }
}
