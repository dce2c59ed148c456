using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>
/// Keeps clicks from a screen that has just come into sight: the second one of a double click was meant for the screen before.
/// </summary>
public static class Threshold
{
    private const float Seconds = 0.3f;

    public static void Over(Transform screens, float seconds = Seconds)
    {
        var cover = new GameObject("Threshold", RectTransform.Filling())
        {
            Layer = Layers.Ui, With = [new Box { Color = Color.Clear }, new LayoutElement { IsIgnored = true }],
        };
        cover.Transform.SetParent(screens, keepWorldPose: false);
        cover.Stage.Tweens.After(seconds, () => cover.Destroy()).Unscaled().On(cover);
    }
}
