namespace Lu.Bow;

/// <summary>Straight ahead for all chains of a kind, in one game.</summary>
public sealed class SharedZeros
{
    private static readonly SharedZeros own = new();

    public ZeroAttitude OfNineAxis = ZeroAttitude.Default;
    public ZeroAttitude OfTwinSensors = ZeroAttitude.Default;
    public ZeroAttitude OfCalibrated = ZeroAttitude.Default;

    /// <summary>Finds those of the game that is running: whoever runs several side by side says where they are.</summary>
    public static Func<SharedZeros> Find { get; set; } = static () => own;
}
