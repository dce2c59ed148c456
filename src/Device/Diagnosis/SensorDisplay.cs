/*
 * Carries readings from the aim and the shot check to the displays that SensorScene built. Turns
 * and arrow samples arrive as events, and each moves its plot on by a column; the bow, the needles
 * and the ellipsoid are brought up to date in OnFrame.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Lu.IMU;
using Reading = Lu.Geometry.Vector<double>;

namespace Fletchwise.Device.Diagnosis;

/// <summary>Brings what the sensors say to the displays of <see cref="SensorScene"/>.</summary>
/// <param name="bow">turns with the controller</param>
/// <param name="vectors">shows the newest readings</param>
/// <param name="turn">plots yaw and pitch</param>
/// <param name="arrow">plots the acceleration of an early arrow</param>
internal sealed class SensorDisplay(Transform bow, TestVector vectors, LuUIRawImageTester turn, LuUIRawImageTester arrow)
    : Component
{
    private static readonly Tint yawColor = new(27, 111, 181), pitchColor = new(191, 69, 23);

    /// <summary>
    /// No count is -1, so the first call of Show always gets past its comparison and places the
    /// cameras.
    /// </summary>
    private (int Points, object? Fit) shown = (-1, null);

    protected override void OnStarted()
    {
        if (AimHandler.ins is { } aim) aim.RotationChanged += OnTurned;
        if (ShootCheck.ins is { } check) check.Sampled += OnSampled;
    }

    protected override void OnFrame()
    {
        bow.Rotation = PlayerAim.First.NewTurn;
        // The bow turns with any handler, but only a nine-axis one has readings for the rest.
        if (AimHandler.ins?.m_axisHandler is not Axis9Handler { _9Axis: var fusion }) return;
        Show(fusion.Attitude.MagCalibrater);
        if (fusion.States.Count == 0) return;
        vectors.SetAcc(Place(fusion.getLastState().Acc));
        vectors.SetMag(Place(fusion.getLastState().Mag));
    }

    protected override void OnDestroyed()
    {
        // Taken back here, or the events would go on calling a display that is gone.
        if (AimHandler.ins is { } aim) aim.RotationChanged -= OnTurned;
        if (ShootCheck.ins is { } check) check.Sampled -= OnSampled;
    }

    private static Vector3 Place(Reading v) => new((float)v.x, (float)v.y, (float)v.z);

    private void Show(MagnetometerAutoCalibrater magnetometer)
    {
        var count = magnetometer.VectorByBlock?.Count ?? 0;
        // The work is done again only when the number of readings or the fitting object has
        // changed.
        if (shown == (count, magnetometer.EllipsoidFitting)) return;
        shown = (count, magnetometer.EllipsoidFitting);
        var ellipse = Need<Ellipse>();
        // Once the ellipsoid is found, the readings are let go: they stay on the screen.
        if (count > 0) ellipse.ClearAndUpdatePointArray();
        // Starts the wrong way round, so that the first point sets both corners.
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var reading in magnetometer.VectorByBlock?.Values ?? Enumerable.Empty<Reading>())
        {
            var point = Place(reading);
            (least, most) = (Vector3.Min(least, point), Vector3.Max(most, point));
            ellipse.AddAndUpdatePointArray(point);
        }

        // A found ellipsoid sets the bounds in place of the points. With neither, a cube from -1
        // to 1 keeps the float limits away from the cameras.
        if (magnetometer.EllipsoidFitting is { } found)
        {
            var (radius, center) = (Place(found.Radius), Place(found.Center));
            ellipse.setEllipseLocalScaleAndCenter(radius, center);
            (least, most) = (center - radius, center + radius);
        }
        else if (count == 0) (least, most) = (-Vector3.One, Vector3.One);

        ellipse.setCameraPos((least + most) / 2);
        ellipse.setCameraSize(most - least);
    }

    private void OnTurned(Quaternion rotation)
    {
        var euler = rotation.ToEuler();
        // The plot spans 90 degrees to either side, and what lies beyond sticks to the edge. A yaw
        // of 45 gives 0.75, row 90 of 120; a pitch of 45 is subtracted and gives 0.25, row 30.
        turn.DrawPoint(0.5f + Rotation.Signed(euler.Y) / 180, yawColor);
        turn.DrawPoint(0.5f - Rotation.Signed(euler.X) / 180, pitchColor);
        // Comes after both points, so that yaw and pitch of one turn share a column.
        turn.UpdateOffset();
    }

    private void OnSampled(float acceleration)
    {
        // Maps -RangeG to 0, rest to 0.5 and +RangeG to 1: an acceleration of zero fills the
        // column up to row 60 of 120.
        arrow.DrawLine((acceleration / ArrowSample.RangeG + 1) / 2, yawColor);
        arrow.UpdateOffset();
    }
}
