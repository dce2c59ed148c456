using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace HyperspaceGame;

/// <summary>Lets a layer of the sky pass by without end. It yields to the aim: the nearer, the farther.</summary>
/// <param name="nearness">how much of the aim's way it goes, the other way</param>
internal sealed class Skewing(float unitsPerSecond, float nearness) : CanvasPart
{
    private const float FollowPerSecond = 5;

    private Vector2 origin, shift;

    protected override void OnStarted() => origin = Rect.AnchoredPosition;

    protected override void OnFrame()
    {
        var aim = GeneratingTarget.gm?.shootingEvent.Aim ?? default;
        shift += (aim * nearness - shift) * (1 - MathF.Exp(-FollowPerSecond * Clock.FrameSeconds));
        var across = (float)(Clock.GameSeconds * unitsPerSecond) + shift.X;
        if (unitsPerSecond > 0) across = (across % SkyTile.Width + SkyTile.Width) % SkyTile.Width;
        Rect.AnchoredPosition = origin - new Vector2(across, shift.Y);
    }
}
