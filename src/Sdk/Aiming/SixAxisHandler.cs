/*
 * Turns the frames of a six-axis controller into angles and a battery level. Motion runs through
 * the fusion, which carries its state from frame to frame, and goes out by the helper's event
 * without further smoothing here; Reset puts that state back to its start.
 */
using System.Numerics;
using System.Text;
using ArclumeSDK.Logging;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Storage;
using Lu6DOF;

namespace ArclumeSDK.Aiming;

/// <summary>Takes every frame of a controller without a magnetometer.</summary>
internal sealed class SixAxisHandler(ArclumeHelper arclumeHelper)
{
    private readonly SixAxisFusion sixAxisFusion = new(Vector3.Zero, Vector3.Zero, gForce: 1, gyroscopeToDegree: 1);

    public void OnDataReceived(ReadOnlySpan<byte> bytes)
    {
        switch (Frame.KindOfSixAxis(bytes))
        {
            case FrameKind.Motion:
                var rotation = sixAxisFusion.tranUpdateData(sixAxisFusion.getSixAxisByBytes(bytes));
                arclumeHelper.InvokeOnSixAxisRotationUpdate(rotation.ToEuler());
                break;
            case FrameKind.Battery:
                // The battery comes as ASCII JSON, padded at its ends with characters that are no
                // part of it. {"Bat":80} sets the battery to 80.
                var told = Json.Read<Dictionary<string, int>>(Encoding.ASCII.GetString(bytes).Trim('\0', '\n', ' '));
                // Covers both text that gives no dictionary and one without the key; the last
                // known level then stays.
                if (told?.TryGetValue("Bat", out var percent) != true) break;
                arclumeHelper.bluetoothAim.battery = percent;
                ArclumeLogger.ins.Log(this, $"Bat Value: {percent}");
                break;
        }
    }

    public void Reset()
    {
        sixAxisFusion.ResetToInitialRotation();
        ArclumeLogger.ins.Log(this, "重置到初始状态");
    }
}
