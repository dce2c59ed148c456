namespace ArclumeSDK.Bluetooth;

/// <summary>The one door to Bluetooth Low Energy: a real radio or a virtual one stands behind it.</summary>
public interface IBleAdapter
{
    /// <summary>Bluetooth is present and switched on.</summary>
    bool Enabled { get; }

    /// <summary>What is in reach wants time to wake up and between two commands, as all real controllers do.</summary>
    bool NeedsPauses => true;

    IBleLink NewLink();

    /// <summary>Raises every event that is due, on the caller's thread: once a frame, in real time.</summary>
    void Advance(double seconds);
}
