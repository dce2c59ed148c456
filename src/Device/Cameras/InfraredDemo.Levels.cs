using System.Numerics;
using Fletchwise.Ui.Controls;
using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;
using MARLUVC;

namespace Fletchwise.Device.Cameras;

/// <summary>What can be set at the camera itself, with sliders of any range, and outlines for pictures of it.</summary>
public sealed partial class InfraredDemo
{
    public const string Brightness = "PU_BRIGHTNESS", Contrast = "PU_CONTRAST";

    private const float SliderWithoutCamera = 5;

    /// <summary>The camera chooses its exposure time itself.</summary>
    public static bool bAutoAE => InfoOf(CameraControl.ExposureMode)?.current == CameraControl.Automatic;

    public static double MapValue(double value, double originalMin, double originalMax, double targetMin, double targetMax)
        => (value - originalMin) * (targetMax - targetMin) / (originalMax - originalMin) + targetMin;

    /// <summary>Corners as a line graphic counts them: round the display, and from -1 to 1 over the picture.</summary>
    public static List<Vector2> ConvertQuadToPoints(QuadrilateralInCamera quad, Vector2 texSize) => ConvertPointsToCoordinates(
        [quad.Quad.A.EngineVector(), quad.Quad.B.EngineVector(), quad.Quad.D.EngineVector(), quad.Quad.C.EngineVector()],
        texSize, Vector2.Zero);

    public static List<Vector2> ConvertPointsToCoordinates(List<Vector2> points, Vector2 texSize, Vector2 pivot)
        => points.ConvertAll(point => 2 * (pivot + point / texSize - new Vector2(0.5f)));

    /// <param name="control">as <see cref="Contrast"/></param>
    /// <returns>whether it can be set at the camera</returns>
    public static bool Has(string control) => InfoOf(control) is not null;

    /// <summary>The camera sets it itself.</summary>
    public static bool IsLocked(string control) => control == CameraControl.ExposureTime && bAutoAE;

    /// <summary>Lets a slider show what is set at the camera.</summary>
    /// <param name="typeStr">as <see cref="Contrast"/></param>
    public void onSetSliderValue(Slider slider, string typeStr, float min, float max) => slider.SetWithoutNotify(
        InfoOf(typeStr) is { } info ? (float)MapValue(info.current, info.min, info.max, min, max) : SliderWithoutCamera);

    /// <summary>A player has moved such a slider.</summary>
    public void onSliderEvent(float value, string typeStr, float min, float max)
    {
        if (InfoOf(typeStr) is { } info) SetLevel(typeStr, (int)Math.Round(MapValue(value, min, max, info.min, info.max), 3));
    }

    /// <summary>Sets something at the camera, and keeps it for the next start.</summary>
    public void SetLevel(string control, int value)
    {
        if (InfoOf(control) is not { } info) return;
        LevelOf(info).Set(Math.Clamp(value, info.min, info.max));
        ApplyLevel(info);
    }

    /// <summary>Everything at the camera as it usually is, but for who chooses the exposure time.</summary>
    public void resetUVCData()
    {
        foreach (var control in infraredCameraHelper.GetUVCCameraInfo()?.GetCtrls() ?? [])
            if (control != CameraControl.ExposureMode && !IsLocked(control) && InfoOf(control) is { } info)
                SetLevel(control, (int)LevelOf(info).GetDefault());
    }

    private static ParamFloatValue LevelOf(UVCCtrlInfo info) => new("ic_uvc_" + info.name, info.def);

    private static UVCCtrlInfo? InfoOf(string control)
        => infraredCameraHelper.GetUVCCameraInfo() is { } camera && camera.ContainsKey(control) ? camera.GetInfo(control) : null;

    /// <summary>What nobody has set is not kept: it is this camera's own, and the next one may differ.</summary>
    private static void ApplyLevels()
    {
        foreach (var control in (ReadOnlySpan<string>)[Brightness, Contrast])
            if (InfoOf(control) is { } info) ApplyLevel(info);
    }

    private static void ApplyLevel(UVCCtrlInfo info)
    {
        var value = Math.Clamp(LevelOf(info).Whole, info.min, info.max);
        if (info.current != value) infraredCameraHelper.GetUVCCameraInfo()?.SetValue(info.name, value);
    }
}
