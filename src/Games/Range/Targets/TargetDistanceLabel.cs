using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>Says above the target how far away it stands.</summary>
public sealed class TargetDistanceLabel : Component
{
    private float shownMeters = -1;

    /// <summary>The point of the target that it stays above.</summary>
    public required Transform followTarget { get; init; }

    public required TargetBody targetBody { get; init; }

    public required TextGraphic text { get; init; }

    protected override void OnAfterFrame()
    {
        if (BowCamera.ins?.GetRenderCamera() is not { } eye || Transform.Parent is not RectTransform sheet) return;
        var isAhead = eye.IsRunning && eye.Transform.Forward.AngleTo(followTarget.Position - eye.Transform.Position) <= 90;
        var place = (eye.ToViewport(followTarget.Position).XY() - new Vector2(0.5f)) * sheet.Size;
        var isBesideScope = BowCamera.ins.isScaleAimDisplaying
            && place.Length() > sheet.Height * ArcherRig.ScopeShareOfHeight / 2;
        // The close-up says it too, and nothing lies in the aim.
        text.Enabled = isAhead && !isBesideScope && TargetView.ins is not { GameObject.IsActive: true };
        ((RectTransform)Transform).AnchoredPosition = place;
        var meters = MathF.Round(targetBody.distance);
        if (meters == shownMeters) return;
        shownMeters = meters;
        text.Content = $"{meters}M";
    }
}
