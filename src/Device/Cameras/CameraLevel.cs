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
