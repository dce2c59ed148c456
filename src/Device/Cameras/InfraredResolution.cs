using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Device.Cameras;

/// <summary>How large the camera's pictures are: small ones serve slow machines.</summary>
public sealed class InfraredResolution : Section
{
    protected override Element Build() => new Options
    {
        Entries = [new() { Key = "HighResolution" }, new() { Key = "LowResolution" }],
        Chosen = InfraredDemo.ins?.resoution.Whole ?? 0, Changed = static index => InfraredDemo.ins?.OnResolutionChanged(index),
    };
}
