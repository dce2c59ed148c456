using Fletchwise.Device.Cameras;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Games.Archer.Guide;

/// <summary>What the camera sees, so that a player can set it until his light stands out from the room.</summary>
public sealed class InfraredLightGuider : Popup
{
    protected override Dialog Build() => new()
    {
        Children =
        [
            new CameraPreview { Width = 400, Height = 300 },
            new CameraLevel("Brightness", InfraredDemo.Brightness),
            new CameraLevel("Contrast", InfraredDemo.Contrast),
            new InfraredResolution(),
            new PrimaryButton { Key = "common_done", Clicked = Close },
        ],
    };
}
