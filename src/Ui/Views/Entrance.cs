using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Views;

/// <summary>Lets a screen rise and fade in each time it is shown.</summary>
internal sealed class Entrance : Component
{
    private const float Seconds = 0.22f;
    private const float RiseUnits = 24;

    /// <summary>Only menus take their time: a game goes on below its displays.</summary>
    public required bool IsMenu { get; init; }

    protected override void OnEnabled()
    {
        var group = Need<CanvasGroup>();
        var rect = Need<RectTransform>();
        // The strip above it would show what lies behind: at home, nothing.
        var rise = GameObject.GetBelow<Backdrop>() is { IsFirst: true } ? 0 : RiseUnits;
        Show(0);
        Stage.Tweens.Number(0, 1, Seconds, Show).Eased(Ease.OutCubic).Unscaled().On(this);
        if (IsMenu) Threshold.Over(Transform);

        void Show(float share)
        {
            group.Alpha = share;
            rect.AnchoredPosition = new Vector2(0, (share - 1) * rise * rect.LocalScale.Y);
        }
    }
}
