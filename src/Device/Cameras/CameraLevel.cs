using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Device.Cameras;

/// <summary>A slider for something that can be set at the camera, as its brightness.</summary>
/// <param name="key">of the text beside it; null: there is no room for one</param>
/// <param name="control">as <see cref="InfraredDemo.Brightness"/></param>
public sealed class CameraLevel(string? key, string control) : Section
{
    private const float Most = 10;

    private static readonly (string Control, string Key)[] names =
    [
        ("CTRL_AE", "AutoExposureMode"), ("CTRL_AE_ABS", "ExposureTimeAbsolute"), (InfraredDemo.Brightness, "Brightness"),
        (InfraredDemo.Contrast, "Contrast"), ("PU_HUE", "Hue"), ("PU_SATURATION", "Saturation"), ("PU_SHARPNESS", "Sharpness"),
        ("PU_WB_TEMP", "WhiteBalanceTemperature"), ("PU_GAMMA", "Gamma"), ("PU_BACKLIGHT", "BacklightCompensation"),
        ("PU_GAIN", "Gain"),
    ];

    /// <summary>One for each that this camera has.</summary>
    public static IEnumerable<CameraLevel> All
        => names.Where(static one => InfraredDemo.Has(one.Control)).Select(static one => new CameraLevel(one.Key, one.Control));

    private readonly Slider slider = new() { Max = Most, Share = 1 };

    protected override Element Build() => new Row
    {
        Spacing = 20,
        Children = key is null ? [slider] : [new Body { Key = key, Width = 130, Align = Alignment.MiddleLeft }, slider],
    };

    protected override void OnStarted()
    {
        if (InfraredDemo.ins is not { } hub) return;
        hub.onSetSliderValue(slider, control, 0, Most);
        slider.Changed = value => hub.onSliderEvent(value, control, 0, Most);
    }
}
