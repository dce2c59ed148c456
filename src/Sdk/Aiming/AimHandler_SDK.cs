/*
 * Sorts a controller's frames by kind and passes them to the axis handler, the shot checker or the
 * helper's events. Motion goes to the axis handler; a pose handed to SetNewRotation becomes the
 * target, and OnFrame moves gameRotation towards it bit by bit. Each step is told to the helper,
 * which passes it on only while connected. The calibration calls are handed through to the axis
 * handler.
 */
using System.Numerics;
using ArclumeSDK.Attitude;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Lu.Bow;
using LuQuaternion = Lu.Geometry.Quaternion;

namespace ArclumeSDK.Aiming;

/// <summary>
/// Takes every frame of an <see cref="ArclumeHelper"/>'s controller and sends it where it belongs; smooths its aim.
/// </summary>
internal sealed class AimHandler_SDK(ArclumeHelper arclumeHelper) : Component
{
    /// <summary>
    /// Multiplied by the length of a frame: at 60 frames per second, each frame closes about 0.117
    /// of the remaining gap.
    /// </summary>
    private const float SharePerSecond = 7;

    /// <summary>
    /// The target of the smoothing; gameRotation trails behind it.
    /// </summary>
    private Quaternion newRotation = Quaternion.Identity;

    /// <summary>
    /// Made at its first use and then kept, so its state lasts from frame to frame.
    /// </summary>
    internal Axis9Handler_SDK m_axisHandler => field ??= new(this, arclumeHelper);

    /// <summary>Follows the controller softly.</summary>
    public Quaternion gameRotation
    {
        get;
        private set
        {
            // Every assignment is told, even if nothing has moved; only the initial value goes
            // straight into the field without a word. Looking along the turned Z axis keeps the
            // direction and drops the roll.
            field = value;
            arclumeHelper.InvokeOnRotationUpdate(Rotation.Look(value.Times(Vector3.UnitZ)));
        }
    } = Quaternion.Identity;

    public void OnDataReceived(ReadOnlySpan<byte> bytes)
    {
        // Frames of a kind not listed here are passed over.
        switch (Frame.KindOf(bytes))
        {
            case FrameKind.Motion: m_axisHandler.Update(bytes); break;
            case FrameKind.KeyPressed: arclumeHelper.InvokeOnFunctionKeyPress(); break;
            case FrameKind.KeyHeld: arclumeHelper.InvokeOnFunctionKeyLongPress(); break;
            case FrameKind.Battery: arclumeHelper.bluetoothAim.battery = bytes[0]; break;
            case FrameKind.Authentication: arclumeHelper.shootChecker.ReplyGun(bytes); break;
            case FrameKind.Shot: arclumeHelper.shootChecker.OnInfraredDataReceived(bytes); break;
            case FrameKind.Magazine: arclumeHelper.shootChecker.UpdateTheMagazine(bytes); break;
            case FrameKind.Chamber: arclumeHelper.shootChecker.UpdateChamberState(bytes); break;
            case FrameKind.DeviceInfo: arclumeHelper.shootChecker.UpdateDeviceAndSysInfo(bytes); break;
        }
    }

    public void SetNewRotation(LuQuaternion q)
    {
        // A pose that yields no sound rotation is dropped, and the aim goes on towards the last
        // good one.
        if (q.ToSoundRotation(Log) is { } rotation) newRotation = rotation;
    }

    /// <summary>The present pose becomes straight ahead.</summary>
    public void DoIdentity()
    {
        // A failure is only logged, so the jump below happens either way.
        try { m_axisHandler.DoIdentity(); }
        catch (Exception exception) { Log.Warning($"DoIdentity:{exception.Message}"); }
        // Jumps to the target instead of gliding there, and tells the helper at once rather than
        // in the next frame.
        gameRotation = newRotation;
    }

    public void OnLinkLost() => m_axisHandler.OnLinkLost();

    public void NotifyAxisOnShot() => m_axisHandler.NotifyAxisOnShot();

    public void StartGyrCalibration() => m_axisHandler.StartGyrCalibration();

    public void StopGyrCalibration() => m_axisHandler.StopGyrCalibration();

    public bool IsGyrCalibrating() => m_axisHandler.IsGyrCalibrating();

    public float GetGyrProgress() => m_axisHandler.GetGyrProgress();

    public bool IsGyrCompleted() => m_axisHandler.IsGyrCompleted();

    public void ResumeCalibration() => m_axisHandler.ResumeCalibration();

    public void StartMagCalibration() => m_axisHandler.StartMagCalibration();

    public bool IsMagCompleted() => m_axisHandler.IsMagCompleted();

    protected override void OnFrame()
        => gameRotation = Rotation.Nlerp(gameRotation, newRotation, Clock.FrameSeconds * SharePerSecond);
}
