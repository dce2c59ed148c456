using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>A graphic under a point of the screen.</summary>
/// <param name="Local">where it was met, in the units of its rectangle</param>
public readonly record struct CanvasHit(Graphic Graphic, Vector2 Screen, Vector2 Local)
{
    public GameObject GameObject => Graphic.GameObject;
}
