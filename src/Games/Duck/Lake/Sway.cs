using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace DuckHunter;

/// <summary>Moves to and fro in the morning wind.</summary>
/// <param name="degrees">about its pivot</param>
/// <param name="units">to the side</param>
/// <param name="period">in seconds</param>
public sealed class Sway(float degrees, float units, float period) : CanvasPart
{
    // A gust passes from left to right: so much later the reeds at the right edge bow.
    private const float Delay = 5.3f;

    private Vector2 place; // from its anchor, which goes with the window

    protected override void OnCreated() => place = Rect.AnchoredPosition;

    protected override void OnFrame()
    {
        var wind = MathF.Sin((float)(Clock.GameSeconds % 3600) * MathF.Tau / period - Rect.AnchorMin.X * Delay);
        if (degrees != 0) Transform.LocalEuler = new Vector3(0, 0, degrees * wind);
        if (units != 0) Rect.AnchoredPosition = place + new Vector2(units * wind, 0);
    }
}
