/*
 * Puts the components that serve the controller on one persistent game object, so that they
 * outlast a change of scene. Init builds it, and OnCreated publishes the holder through ins. Once
 * ins is set, further calls of Init return at once.
 */
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;
using Lu.Bow;

namespace Fletchwise.Device;

/// <summary>Carries what belongs to the controller through all scenes.</summary>
public sealed class BluetoothHolder : Component
{
    private static readonly Slot<BluetoothHolder?> sole = new(static () => null);

    private static readonly Slot<SharedZeros> zeros = new(static () => new SharedZeros());

    /// <summary>null: no game runs</summary>
    public static BluetoothHolder? ins { get => sole.Value; private set => sole.Value = value; }

    public static void Init()
    {
        if (ins is not null) return;
        // Set before the components are made, so that one asking for the zeros during its creation
        // already finds them.
        SharedZeros.Find = static () => zeros.Value;
        new GameObject("BluetoothHolder")
        {
            With =
            [
                new BluetoothHolder(), new AimWatch(), new DevicesHolder(), new BluetoothAim(), new AimHandler(),
                new ShootCheck(), new InfraredDemo(),
            ],
        }.Persist();
    }

    protected override void OnCreated() => ins = this;
}
