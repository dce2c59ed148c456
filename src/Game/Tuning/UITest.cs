/*
 * Shows the camera pictures of Test next to a card of camera controls. The card stays empty until
 * OnFrame finds a camera whose preview runs; then it is filled once with the resolutions and the
 * levels. A chosen resolution goes through Resize to the shared helper, and closing the page sets
 * the demo's own resolution again.
 */
using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Tuning;

/// <summary>Everything that can be set at a camera, and what it does to its pictures.</summary>
[Template("Prefabs/Views/Home/" + nameof(UITest))]
public sealed class UITest : ViewBase
{
    private readonly Column controls = new() { Spacing = 10 };
    private bool hasControls; // a camera has told what it has

    private static InfraredCameraHelper Helper => InfraredCameraHelper.GetInstance();

    protected override Element Build() => new Page
    {
        Key = "infrared_camera", Back = static () => ViewMgr.Instance.DestroyView<UITest>(),
        Content = new Row
        {
            Spacing = 28, Align = Alignment.UpperLeft, Children = [new Test(), new Card { Share = 1, Children = [controls] }],
        },
    };

    protected override void OnFrame()
    {
        if (hasControls || Helper.GetUVCCameraInfo() is not { IsPreviewing: true } camera) return;
        hasControls = true;
        // The chosen index counts in the list of texts but picks from this one, so both lists must
        // have the same order.
        var sizes = camera.GetResolutionsVec2s();
        controls.Add(new Options
        {
            Entries = [.. camera.GetResolutionsStrs().Select(static size => new Entry { Text = size })],
            Chosen = sizes.IndexOf(camera.Size), Changed = index => Resize(sizes[index]),
        });
        foreach (var level in CameraLevel.All) controls.Add(level);
    }

    /// <summary>Players' pictures are small ones.</summary>
    protected override void OnDestroyed()
    {
        // Without a running InfraredDemo there is no resolution to go back to, and the camera is
        // left as it was set.
        if (InfraredDemo.ins is { } demo) demo.resolutionRestartApp(demo.resoution.Whole);
    }

    private void Resize(Vector2 frameType)
    {
        Log.Info($"Resize frameType:{frameType}");
        Helper.SetCameraResolutionNew((int)frameType.X, (int)frameType.Y);
    }
}
