using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device;

/// <summary>Changes the model that the first player uses.</summary>
public sealed class DevicesHolder : Component
{
    private static readonly Slot<DevicesHolder?> sole = new(static () => null);

    private ControllerModel? own; // in his hands; null: none, or one that has not told yet what it is

    /// <summary>null: no game runs</summary>
    public static DevicesHolder? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>No controller of the new model is the player's own until one is connected.</summary>
    /// <param name="deviceType">an <see cref="AimDeviceType"/>; any other number: none</param>
    public void SwitchDeviceByType(int deviceType)
    {
        var (link, devices) = (Need<BluetoothAim>(), Need<AimHandler>().Devices);
        link.setBLEPlayer(BluetoothPlayer.FIRST_PLAYER);
        devices.SetAimDeviceSelectIndex((int)BluetoothPlayer.FIRST_PLAYER);
        Log.Info($"[DevicesHolder] SwitchDeviceByType deviceType ：{deviceType}");
        devices.onCreateAimDeviceInfoById();
        devices.SetAimDeviceType(Enum.IsDefined((AimDeviceType)deviceType) ? (AimDeviceType)deviceType : AimDeviceType.NONE);
        devices.ResetAimDeviceMac();
        link.SetMainConnectDeviceType();
    }

    /// <summary>The first player has a controller of this name in his hands, whatever he held last time.</summary>
    public void TakeUp(string name)
    {
        var isGun = DeviceNames.TypeOf(name).IsGun();
        GlobalData.MyDeviceMode = isGun ? DeviceMode.Gun : DeviceMode.Archery;
        // Whoever starts with a gun, or with another controller than last time, means that. Else his choice at home stays.
        if (Need<AimHandler>().Devices.Hold(name) || isGun)
            Stage.Store.Set(GlobalData.DeviceModeKey, (int)GlobalData.MyDeviceMode);
    }

    protected override void OnCreated() => ins = this;

    /// <summary>Home goes by what the player has taken up, the next time also when a game runs now.</summary>
    protected override void OnFrame()
    {
        var link = Need<BluetoothAim>();
        var next = WhoAims.Now.Hand == Hand.Own ? link.LinkedModel() : null;
        if (next == own) return;
        own = next;
        if (own is null) return;
        Stage.Store.Set(GlobalData.DeviceModeKey, (int)(own.IsGun ? DeviceMode.Gun : DeviceMode.Archery));
        link.SetMainConnectDeviceType();
    }
}
