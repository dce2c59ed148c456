using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Lets a part of a screen rise and fade in each time the screen comes into sight.</summary>
internal sealed class Arrival : CanvasPart
{
    private const float Seconds = 0.22f, RiseUnits = 24;

    private readonly CanvasGroup group = new();
    private float restY;
    private bool isMoving;

    public void Play()
    {
        if (!isMoving) restY = Rect.AnchoredPosition.Y;
        isMoving = true;
        Show(0);
        Stage.Tweens.Number(0, 1, Seconds, Show).Eased(Ease.OutCubic).Unscaled().On(this).Then(() => isMoving = false);
    }

    protected override void OnCreated() => GameObject.Add(group);

    private void Show(float share)
    {
        group.Alpha = share;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = restY - (1 - share) * RiseUnits };
    }
}
