/*
 * Binds NineAxisFusion to the OfNineAxis pair in SharedZeros, which Zero and the two static
 * properties read and write alike, so a direction set through one shows in the other.
 */
using Lu.Geometry;

namespace Lu.Bow;

/// <summary>The attitude of the first player's controller. All instances share one zero attitude.</summary>
public sealed class Lu9AxisAfterHarbrookFromDll(
    Vector<int> GyrByteIndex, Vector<int> AccByteIndex, Vector<int> MagByteIndex, Func<long>? clock = null)
    : NineAxisFusion(GyrByteIndex, AccByteIndex, MagByteIndex, clock)
{
    public static Vector<double> AccIdentity
    {
        get => SharedZeros.Find().OfNineAxis.Acc;
        // Builds a new pair and carries the other half over unchanged.
        set => SharedZeros.Find().OfNineAxis = new(value, MagIdentity);
    }

    public static Vector<double> MagIdentity
    {
        get => SharedZeros.Find().OfNineAxis.Mag;
        set => SharedZeros.Find().OfNineAxis = new(AccIdentity, value);
    }

    public override ZeroAttitude Zero
    {
        get => SharedZeros.Find().OfNineAxis;
        set => SharedZeros.Find().OfNineAxis = value;
    }
}
