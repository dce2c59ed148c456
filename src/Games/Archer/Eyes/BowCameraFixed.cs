using System.Numerics;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>An eye that stands still beside the bow camera: only the bow moves in its picture, and never out of it.</summary>
public sealed class BowCameraFixed(Marksman archer) : Component
{
    private const float DepthAbove = 0.1f;
    private const int WidestYaw = 80;

    // A right-handed archer's bow covers the right edge: the aim stops before it.
    private const int BowWidthDegrees = 4;

    private float leastYaw = -WidestYaw, mostYaw = WidestYaw;
    private (float FieldOfView, float Aspect) measured;

    public Camera Lens => Need<Camera>();

    /// <summary>See <see cref="AimEdge"/>.</summary>
    public int outBoundIndex { get; internal set; } = AimEdge.None;

    public static BowCameraFixed Beside(Marksman archer)
    {
        var bowCamera = archer.Eye;
        var lens = new Camera();
        lens.CopySettings(bowCamera.Lens);
        lens.Depth += DepthAbove;
        var still = new BowCameraFixed(archer);
        var holder = new GameObject("BowCameraFixed") { Tag = archer.EyeTag, With = [lens, still] };
        holder.Transform.SetParent(bowCamera.Transform.Parent, keepWorldPose: false);
        holder.Transform.LocalPosition = bowCamera.Transform.LocalPosition;
        return still;
    }

    /// <summary>The same angles as far as the picture reaches: pitch and yaw in degrees, from -180 to 180.</summary>
    public Vector3 Limit(Vector3 euler)
    {
        Measure();
        outBoundIndex = AimEdge.None;
        var yaw = Math.Clamp(euler.Y, leastYaw, mostYaw);
        if (yaw != euler.Y) outBoundIndex = euler.Y < yaw ? AimEdge.Left : AimEdge.Right;

        var most = SteepestPitchAt(yaw);
        var pitch = Math.Clamp(euler.X, -most, most);
        if (outBoundIndex == AimEdge.None && pitch != euler.X)
            outBoundIndex = euler.X < pitch ? AimEdge.Top : AimEdge.Bottom;
        return euler with { X = pitch, Y = yaw };
    }

    /// <summary>The aim has moved: what stands for it in the picture moves along.</summary>
    public void Follow()
    {
        if (GameObject.IsActive) archer.CrossHair?.UpdatePostionWhenFixedCamera();
    }

    /// <summary>Where the upper edge of the picture lies at a yaw; at its middle, half the field of view.</summary>
    private float SteepestPitchAt(float yawDegrees)
    {
        var top = MathF.Tan(float.DegreesToRadians(Lens.FieldOfViewDegrees / 2));
        return float.RadiansToDegrees(MathF.Atan(top * MathF.Cos(float.DegreesToRadians(yawDegrees))));
    }

    private void Measure()
    {
        var lens = Lens;
        if (measured == (lens.FieldOfViewDegrees, lens.Aspect)) return;
        measured = (lens.FieldOfViewDegrees, lens.Aspect);

        var halfWidth = MathF.Atan(MathF.Tan(float.DegreesToRadians(lens.FieldOfViewDegrees / 2)) * lens.Aspect);
        leastYaw = MathF.Max(-WidestYaw, MathF.Ceiling(-float.RadiansToDegrees(halfWidth)));
        var isPointer = BluetoothAim.ins?.ThrowsLight() == true;
        mostYaw = -leastYaw - (isPointer ? 0 : BowWidthDegrees);
    }
}
