/*
 * Gives the nine-axis fusion a zero attitude of its own: both vectors begin at the default, and
 * Zero reads and replaces them as a pair, which is how AttitudeChain keeps and restores straight
 * ahead.
 */
using Lu.Bow;
using Lu.Geometry;

namespace ArclumeSDK.Attitude;

/// <summary>The attitude of a controller that the SDK drives. Two players don't share their zero attitude.</summary>
public sealed class Lu9AxisAfterHarbrookFromDll_SDK(
    Vector<int> GyrByteIndex, Vector<int> AccByteIndex, Vector<int> MagByteIndex, Func<long>? clock = null)
    : NineAxisFusion(GyrByteIndex, AccByteIndex, MagByteIndex, clock)
{
    public Vector<double> AccIdentity { get; set; } = ZeroAttitude.Default.Acc;
    public Vector<double> MagIdentity { get; set; } = ZeroAttitude.Default.Mag;

    public override ZeroAttitude Zero
    {
        get => new(AccIdentity, MagIdentity);
        set => (AccIdentity, MagIdentity) = value;
    }

    protected override ZeroAttitude Start => ZeroAttitude.Default;

    public override void OnShot(int TrackBack, int ShakeFrame, int AccVarianceInput)
    {
        // The base handles the shot first, so the line is logged only if that did not throw.
        base.OnShot(TrackBack, ShakeFrame, AccVarianceInput);
        Lu.Lu.Log("NotifyAxisOnShot");
    }
}
