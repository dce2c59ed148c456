/*
 * Builds a row with a slider for each setting that the connected camera offers. All asks
 * InfraredDemo which settings exist and yields the rows. Every slider runs from 0 to 10, and
 * InfraredDemo maps that to the camera's own range and back. Once started, a row shows the
 * camera's value and then listens to the player, while OnFrame keeps its lock up to date.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Device.Cameras;

/// <summary>A slider for something that can be set at the camera, as its brightness.</summary>
/// <param name="key">of the text beside it; null: there is no room for one</param>
/// <param name="control">as <see cref="InfraredDemo.Brightness"/></param>
public sealed class CameraLevel(string? key, string control) : Section
{
    private const float Most = 10;

    private static readonly (string Control, string Key)[] names =
    [
        (CameraControl.ExposureTime, "ExposureTimeAbsolute"), (InfraredDemo.Brightness, "Brightness"),
        (InfraredDemo.Contrast, "Contrast"), ("PU_HUE", "Hue"), ("PU_SATURATION", "Saturation"), ("PU_SHARPNESS", "Sharpness"),
        ("PU_WB_TEMP", "WhiteBalanceTemperature"), ("PU_GAMMA", "Gamma"), ("PU_BACKLIGHT", "BacklightCompensation"),
        ("PU_GAIN", "Gain"),
    ];

    /// <summary>Whatever can be set at this camera.</summary>
    public static IEnumerable<Section> All
    {
        // Runs while it is enumerated, so the camera is asked at that moment; without camera
        // information it yields nothing.
        get
        {
            if (InfraredDemo.Has(CameraControl.ExposureMode)) yield return new AutomaticExposure();
            foreach (var (control, key) in names)
                if (InfraredDemo.Has(control)) yield return new CameraLevel(key, control);
        }
    }

    private readonly Slider slider = new() { Max = Most, Share = 1 };
    private readonly CanvasGroup group = new();

    protected override Element Build() => new Row
    {
        Spacing = 20,
        Children = key is null ? [slider] : [new Body { Key = key, Width = 130, Align = Alignment.MiddleLeft }, slider],
    };

    protected override void OnStarted()
    {
        GameObject.Add(group);
        if (InfraredDemo.ins is not { } hub) return;
        // With a camera range of 0 to 200, a current 50 shows as 2.5, and moving the slider to 7.5
        // sends 150.
        hub.onSetSliderValue(slider, control, 0, Most);
        slider.Changed = value => hub.onSliderEvent(value, control, 0, Most);
    }

    protected override void OnFrame()
    {
        // Equal means wrong here, since a locked setting must not be interactable; flipping only
        // then avoids a write in each frame.
        if (group.IsInteractable == InfraredDemo.IsLocked(control)) group.IsInteractable = !group.IsInteractable;
    }
}
