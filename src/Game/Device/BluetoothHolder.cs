using Fletchwise.Engine.Scenes;
using Fletchwise.Game.Device.Aiming;
using Fletchwise.Game.Device.Linking;
using Fletchwise.Game.Device.Shooting;

namespace Fletchwise.Game.Device;

/// <summary>Carries what belongs to the controller through all scenes.</summary>
public sealed class BluetoothHolder : Component
{
    /// <summary>null: no game runs</summary>
    public static BluetoothHolder? ins { get; private set; }

    public static void Init()
    {
        if (ins.Exists()) return;
        new GameObject("BluetoothHolder") { With = [new BluetoothHolder(), new BluetoothAim(), new AimHandler(), new ShootCheck()] }.Persist();
    }

    /// <summary>The first player takes another model, and no controller is theirs until one is connected.</summary>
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

    protected override void OnCreated() => ins = this;

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }
}
