using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Device.Cameras;

/// <summary>Leaves it to the camera how long it gathers light for a picture.</summary>
internal sealed class AutomaticExposure : Section
{
    private readonly Switch automatic = new()
    {
        Changed = static isOn
            => InfraredDemo.ins?.SetLevel(CameraControl.ExposureMode, isOn ? CameraControl.Automatic : CameraControl.ByHand),
    };

    protected override Element Build() => new Row
    {
        Children = [new Body { Key = "AutoExposureMode", Share = 1, Align = Alignment.MiddleLeft }, automatic],
    };

    // The camera may refuse.
    protected override void OnFrame() => automatic.SetWithoutNotify(InfraredDemo.bAutoAE);
}
