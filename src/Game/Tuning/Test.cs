/*
 * Stacks a camera preview, a brightened still and a slider for its strength. Creating it asks the
 * shared camera helper for a camera, and OnFrame then watches until the preview runs, to log that
 * once.
 */
using Fletchwise.Device.Cameras;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Game.Tuning;

/// <summary>The camera's pictures as they come, and one of them as much brightened as the slider below says.</summary>
internal sealed class Test : Section
{
    private const float WidthUnits = 400, HeightUnits = WidthUnits * 9 / 16;

    private readonly CameraPreview newest = new() { Height = HeightUnits }, brightened = new() { Height = HeightUnits };
    private readonly Slider strength = new() { Max = 10 };
    private bool hasOpened;

    /// <summary>
    /// The still is made anew when the slider moves. The cast drops decimals, so 3.9 counts as 3;
    /// without a camera or texture, Still becomes null.
    /// </summary>
    public Test() => strength.Changed = value
        => brightened.Still = Helper.GetUVCCameraInfo()?.previewTexture?.vekAutoLight((int)value);

    private static InfraredCameraHelper Helper => InfraredCameraHelper.GetInstance();

    protected override Element Build() => new Column { Width = WidthUnits, Children = [newest, brightened, strength] };

    protected override void OnCreated()
    {
        Helper.IsWanted = true;
        if (Helper.Plug is null) Log.Warning("开启失败，没找到可用的摄像头！");
    }

    protected override void OnFrame()
    {
        if (hasOpened || Helper.GetUVCCameraInfo() is not { IsPreviewing: true } camera) return;
        hasOpened = true;
        Log.Info($"成功开启摄像头 {camera}");
    }
}
