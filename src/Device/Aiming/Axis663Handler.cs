using ArclumeSDK.Attitude;
using Fletchwise.App.Settings;

namespace Fletchwise.Device.Aiming;

/// <summary>For controllers with two gyroscopes, two accelerometers and a magnetometer.</summary>
public sealed class Axis663Handler(AimHandler hub) : FusedAxisHandler(hub, new TwinSensorChain(hub.Stage))
{
    public override int DeviceType => 663;

    public override void Init()
    {
        CommonConfig.devicePlan = 4;
        base.Init();
    }
}
