using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;

namespace Fletchwise.Menus.Controller;

/// <summary>Those of the first player's controller, which the aim itself reads.</summary>
internal abstract class FirstSensor(AimHandler aim) : ISensor
{
    private string? address; // whose calibration this is; null: it has not told

    public abstract bool IsGood { get; }
    public virtual float? Share => null;

    protected AimHandler Aim { get; } = aim;

    public virtual void Begin()
    {
        address = BluetoothAim.ins?.curMac;
        Aim.Records.IsRenewed = true;
        Forget();
    }

    public virtual void Keep() => Aim.Records.IsRenewed = false;

    public void Restore()
    {
        Forget();
        Aim.Records.IsRenewed = false;
        if (address is null)
        {
            BluetoothAim.ins?.Spare?.Calibrate();
            return;
        }

        Aim.Records.ResumeCalibrateRecord(address);
        Aim.Records.SetCalibrateOkRecord(address, false);
    }

    protected abstract void Forget();

    /// <summary>The controller lies still, and 2000 frames tell what it reads at rest.</summary>
    internal sealed class Gyroscope(AimHandler aim) : FirstSensor(aim)
    {
        public override bool IsGood => Aim.m_axisHandler.IsGyrCompleted();
        public override float? Share => (float)Aim.gyrCalibrateCompleteCount / AimHandler.gyrCalibrateTotalCount;

        public override void Begin()
        {
            base.Begin();
            Aim.gyrCalibrateCompleteCount = 0;
            Aim.m_axisHandler.CalibrateGyr(true);
        }

        public override void Keep()
        {
            base.Keep();
            Aim.m_axisHandler.CalibrateGyr(false);
            // The mouse's is good by nature, next time, too.
            if (BluetoothAim.ins is { curMac: not null }) Aim.Stage.Routines.Start(Aim.m_axisHandler.SaveGyr(), Aim);
        }

        protected override void Forget() => Aim.m_axisHandler.ResetGyr();
    }

    /// <summary>The controller is turned through every direction. What that tells, the aim keeps by itself.</summary>
    internal sealed class Magnetometer(AimHandler aim) : FirstSensor(aim)
    {
        public override bool IsGood => Aim.m_axisHandler.IsMagCompleted();

        protected override void Forget() => Aim.m_axisHandler.ResetMag();
    }
}
