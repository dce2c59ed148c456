using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>Lets a screen rise and fade in each time it is shown.</summary>
internal sealed class Entrance : Component
{
    private const float Seconds = 0.22f;
    private const float RiseUnits = 24;

    // The second click of a double click was meant for the screen before.
    private const float CoverSeconds = 0.3f;

    /// <summary>Only menus take their time: a game goes on below its displays.</summary>
    public required bool IsMenu { get; init; }

    protected override void OnEnabled()
    {
        var group = Need<CanvasGroup>();
        var rect = Need<RectTransform>();
        Show(0);
        Stage.Tweens.Number(0, 1, Seconds, Show).Eased(Ease.OutCubic).Unscaled().On(this);
        if (IsMenu) Cover();

        void Show(float share)
        {
            group.Alpha = share;
            rect.AnchoredPosition = new Vector2(0, (share - 1) * RiseUnits * rect.LocalScale.Y);
        }
    }

    private void Cover()
    {
        var cover = new GameObject("Cover", RectTransform.Filling()) { Layer = Layers.Ui, With = [new Box { Color = Color.Clear }] };
        cover.Transform.SetParent(Transform, keepWorldPose: false);
        Stage.Tweens.After(CoverSeconds, () => cover.Destroy()).Unscaled().On(cover);
    }
}
