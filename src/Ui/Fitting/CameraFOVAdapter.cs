using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Lets its camera see as much as is meant for this screen.</summary>
public sealed class CameraFOVAdapter : Component
{
    public float defaultFOV = 60, iPhoneFOV = 60, iPadFOV = 60;

    private Camera? _camera; // null: looked for at first use

    public void ApplyDeviceFOV()
    {
        _camera ??= Get<Camera>();
        if (_camera is null) return;
        var device = DeviceTypeHelper.DetectDeviceType();
        _camera.FieldOfViewDegrees = device == DeviceTypeHelper.DeviceType.iPad ? iPadFOV : iPhoneFOV;
        Log.Info($"Camera FOV 应用完成: 设备 = {device}, FOV = {_camera.FieldOfViewDegrees}");
    }

    /// <summary>Counts from the next <see cref="ApplyDeviceFOV"/> on.</summary>
    public void SetFOVForDevice(DeviceTypeHelper.DeviceType device, float fov)
    {
        if (device == DeviceTypeHelper.DeviceType.iPad) iPadFOV = fov;
        else iPhoneFOV = fov;
    }

    protected override void OnCreated() => ApplyDeviceFOV();
}
