namespace ArclumeSDK.Bluetooth;

/// <summary>
/// The one door to Bluetooth Low Energy: a real radio or a virtual one stands behind it. It may work on threads of its own, but
/// speaks only within <see cref="Advance"/>, and no call waits for a device. What it owes and doesn't give, for it throws or
/// stays silent, <see cref="SteadyBluetooth"/> makes up for.
/// </summary>
public interface IBleAdapter
{
    /// <summary>Bluetooth is present and switched on.</summary>
    bool Enabled { get; }

    /// <summary>This machine has none: nobody can switch it on.</summary>
    bool IsMissing => false;

    /// <summary>What is in reach wants time to wake up and between two commands, as all real controllers do.</summary>
    bool NeedsPauses => true;

    /// <summary>One for each device that is to be held at the same time.</summary>
    IBleLink NewLink();

    /// <summary>Raises every event that is due, on the caller's thread: once a frame, in real time.</summary>
    void Advance(double seconds);
}
