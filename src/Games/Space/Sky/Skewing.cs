using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace HyperspaceGame;

/// <summary>Lets a layer of the sky pass by without end.</summary>
internal sealed class Skewing(float unitsPerSecond) : CanvasPart
{
    protected override void OnFrame()
        => Rect.AnchoredPosition = new Vector2((float)-(Clock.GameSeconds * unitsPerSecond % SkyTile.Width), 0);
}
