using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.App.Boot;

/// <summary>An arrow flies into the middle of the logo's target.</summary>
internal sealed class LogoShot : Component
{
    private const float WaitSeconds = 0.3f, FlightSeconds = 0.16f, ShiverSeconds = 0.5f;

    private static readonly Vector2 Way = new(942, 419);

    public required RectTransform Arrow { get; init; }

    protected override void OnStarted()
    {
        var hit = Arrow.AnchoredPosition;
        Arrow.AnchoredPosition = hit + Way;
        Stage.Tweens.Storyboard()
            .Wait(WaitSeconds)
            .Next(Arrow.SlideTo(hit, FlightSeconds).Eased(Ease.Linear))
            .Next(Transform.PunchScale(new Vector3(0.05f), ShiverSeconds))
            .On(this);
    }
}
