using Fletchwise.App.Settings;
using Lu.Bow;
using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Device.Aiming;

/// <summary>For controllers with two gyroscopes, two accelerometers and a magnetometer.</summary>
public sealed class Axis663Handler : FusedAxisHandler
{
    private static readonly Vector<int> GyrByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> AccByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> MagByteIndex = new(-3, -1, 2);

    private Lu663Axis filter;

    public Axis663Handler(AimHandler hub) : base(hub)
    {
        filter = NewFilter();
        Records.InitJsonClass(() => NewFilter().Attitude,
            "MagByteIndex", "ByteToMag", "GyrCalibrater1", "GyrCalibrater2", "MagCalibrater", "ByteReverseMS");
    }

    public override int DeviceType => 663;

    protected override AttitudeFusion Fusion => filter;

    protected override AxisPreProcessor Sensors => filter.Attitude;

    protected override Lu.MeanMaintainer<Vector<double>> Drift => filter.Attitude.GyrCalibrater1;

    protected override ZeroAttitude Zero
    {
        get => new(Lu663Axis.AccIdentity, Lu663Axis.MagIdentity);
        set => (Lu663Axis.AccIdentity, Lu663Axis.MagIdentity) = value;
    }

    public override void Init()
    {
        CommonConfig.devicePlan = 4;
        filter = NewFilter();
        base.Init();
    }

    protected override Quaternion Fuse(ReadOnlySpan<byte> bytes) => filter.Update(
        bytes[13..19], bytes[25..31], bytes[7..13], bytes[19..25], bytes[31..37], bytes[1], bytes[2], bytes[3], bytes[4]);

    private Lu663Axis NewFilter() => new(GyrByteIndex, GyrByteIndex, AccByteIndex, AccByteIndex, MagByteIndex, UnixMilliseconds);
}
