/*
 * Keeps one fusion and reads Fusion, Sensors and Drift through it, so that Begin, by replacing it,
 * drops calibration and pose together. The base class's Update calls Fuse for each frame and
 * handles what it throws.
 */
using Fletchwise.Engine.Scenes;
using Lu.Bow;
using Lu.Geometry;
using Lu.IMU;

namespace ArclumeSDK.Attitude;

/// <summary>For controllers with two gyroscopes, two accelerometers and a magnetometer.</summary>
public sealed class TwinSensorChain : AttitudeChain
{
    private static readonly Vector<int> GyrByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> AccByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> MagByteIndex = new(-3, -1, 2);

    private Lu663Axis fusion;

    public TwinSensorChain(Stage stage) : base(stage)
    {
        fusion = Fresh();
        Records.InitJsonClass(() => Fresh().Attitude,
            "MagByteIndex", "ByteToMag", "GyrCalibrater1", "GyrCalibrater2", "MagCalibrater", "ByteReverseMS");
    }

    public override AttitudeFusion Fusion => fusion;
    public override AxisPreProcessor Sensors => fusion.Attitude;
    public override Lu.MeanMaintainer<Vector<double>> Drift => fusion.Attitude.GyrCalibrater1;

    public override void Begin() => fusion = Fresh();

    /// <summary>
    /// Each slice is six bytes and the last ends at 37, so a shorter frame throws here, and Update
    /// answers it with the identity.
    /// </summary>
    protected override Quaternion Fuse(ReadOnlySpan<byte> frame) => fusion.Update(
        frame[13..19], frame[25..31], frame[7..13], frame[19..25], frame[31..37], frame[1], frame[2], frame[3], frame[4]);

    private Lu663Axis Fresh() => new(GyrByteIndex, GyrByteIndex, AccByteIndex, AccByteIndex, MagByteIndex, UnixMilliseconds);
}
