using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device;

/// <summary>Carries what belongs to the controller through all scenes.</summary>
public sealed class BluetoothHolder : Component
{
    /// <summary>null: no game runs</summary>
    public static BluetoothHolder? ins { get; private set; }

    public static void Init()
    {
        if (ins.Exists()) return;
        new GameObject("BluetoothHolder")
        {
            With = [new BluetoothHolder(), new DevicesHolder(), new BluetoothAim(), new AimHandler(), new ShootCheck(), new InfraredDemo()],
        }.Persist();
    }

    protected override void OnCreated() => ins = this;

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }
}
