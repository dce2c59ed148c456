/*
 * Measures by a frame counter that AimHandler holds: Reset zeroes it and starts, Measure and
 * IsReached compare it with the total, and Keep stops and saves.
 */
using Fletchwise.Device.Aiming;

namespace Fletchwise.Menus.Controller;

/// <summary>The controller lies still, and 2000 frames tell what its gyroscope reads at rest.</summary>
public sealed class GyroscopeCalibration(AimHandler aim) : Calibration(aim)
{
    public override bool IsGood => Aim.m_axisHandler.IsGyrCompleted();

    protected override bool IsReached => Aim.gyrCalibrateCompleteCount >= AimHandler.gyrCalibrateTotalCount;

    protected override void Reset()
    {
        Aim.gyrCalibrateCompleteCount = 0;
        Aim.m_axisHandler.ResetGyr();
        Aim.m_axisHandler.CalibrateGyr(true);
    }

    /// <summary>
    /// The cast keeps the fraction: 500 of 2000 frames give 0.25.
    /// </summary>
    protected override float Measure() => (float)Aim.gyrCalibrateCompleteCount / AimHandler.gyrCalibrateTotalCount;

    protected override void Stop() => Aim.m_axisHandler.CalibrateGyr(false);

    protected override void Keep()
    {
        // Measuring ends before the routine that saves its result starts.
        Stop();
        Aim.Stage.Routines.Start(Aim.m_axisHandler.SaveGyr(), Aim);
    }
}
