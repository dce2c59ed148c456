using Fletchwise.Device.Aiming;

namespace Fletchwise.Menus.Controller;

/// <summary>The controller is turned through every direction, for 20 seconds at most. What it found is kept by itself.</summary>
public sealed class MagnetometerCalibration(AimHandler aim) : Calibration(aim)
{
    private const float MostSeconds = 20;

    private double startSeconds;

    public override bool IsGood => Aim.m_axisHandler.IsMagCompleted();

    protected override bool IsReached => IsGood;

    protected override bool IsOver => !IsGood && Measure() >= 1;

    protected override void Reset()
    {
        startSeconds = Aim.Clock.RealSeconds;
        Aim.m_axisHandler.ResetMag();
    }

    protected override float Measure() => (float)(Aim.Clock.RealSeconds - startSeconds) / MostSeconds;
}
