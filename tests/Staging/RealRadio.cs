using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;

namespace Fletchwise.Staging;

/// <summary>What is in its reach was unpacked by the player, and is no stand-in for the mouse.</summary>
public sealed class RealRadio(params VirtualController[] controllers) : IBleAdapter
{
    private readonly VirtualBluetooth air = new(controllers);

    public bool Enabled => air.Enabled;
    public bool NeedsPauses => air.NeedsPauses;

    public IBleLink NewLink() => air.NewLink();
    public void Advance(double seconds) => air.Advance(seconds);
}
