using Lu.Geometry;

namespace Lu.Bow;

/// <summary>The attitude of the first player's controller. All instances share one zero attitude.</summary>
public sealed class Lu9AxisAfterHarbrookFromDll(
    Vector<int> GyrByteIndex, Vector<int> AccByteIndex, Vector<int> MagByteIndex, Func<long>? clock = null)
    : NineAxisFusion(GyrByteIndex, AccByteIndex, MagByteIndex, clock)
{
    public static Vector<double> AccIdentity { get; set; } = ZeroAttitude.Default.Acc;
    public static Vector<double> MagIdentity { get; set; } = ZeroAttitude.Default.Mag;

    protected override ZeroAttitude Zero
    {
        get => new(AccIdentity, MagIdentity);
        set => (AccIdentity, MagIdentity) = value;
    }
}
