/*
 * Runs the shared frame handling of its base class on a nine-axis chain; the public constructor
 * hands that chain to the private one, so base and field hold the same instance.
 */
using ArclumeSDK.Attitude;
using Fletchwise.App.Settings;
using Lu.Bow;

namespace Fletchwise.Device.Aiming;

/// <summary>For controllers with one gyroscope, accelerometer and magnetometer.</summary>
public sealed class Axis9Handler : FusedAxisHandler
{
    private readonly NineAxisChain chain;

    public Axis9Handler(AimHandler hub) : this(hub, new NineAxisChain(hub.Stage,
        static (gyr, acc, mag, unixMilliseconds) => new Lu9AxisAfterHarbrookFromDll(gyr, acc, mag, unixMilliseconds)))
    {
    }

    private Axis9Handler(AimHandler hub, NineAxisChain chain) : base(hub, chain) => this.chain = chain;

    public NineAxisFusion _9Axis => chain.Nine;

    public override int DeviceType => 9;

    public override void Init()
    {
        CommonConfig.devicePlan = 3;
        base.Init();
        Log.Info($"9轴启动成功（首次初始化）\n当前轴向：{chain.Axes}");
    }

    /// <summary>
    /// The chain has to take the record first, as the base then reports whether the magnetometer is
    /// complete; a refused record returns false before the hub is told.
    /// </summary>
    public override bool ResumeCalibrateRecord(string record) => chain.Resume(record) && base.ResumeCalibrateRecord(record);
}
