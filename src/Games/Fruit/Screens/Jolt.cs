/*
 * Tilts its object for half a second after Begin, swinging ever less: with half the time left, a
 * jolt of 4 degrees reaches at most 1. A new Begin starts it over.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Shakes the eye when something hits the player.</summary>
public sealed class Jolt : Component
{
    private const float Seconds = 0.5f, PerSecond = 55;

    private float left, degrees;

    public void Begin(float strongestDegrees) => (left, degrees) = (Seconds, strongestDegrees);

    protected override void OnFrame()
    {
        if (left <= 0) return;
        // Ending at exactly 0 makes the last tilt zero, so the view comes to rest level.
        left = MathF.Max(left - Clock.FrameSeconds, 0);
        var (sin, cos) = MathF.SinCos(left * PerSecond);
        Transform.LocalEuler = new Vector3(cos * 0.4f, 0, sin) * (degrees * left * left / (Seconds * Seconds));
    }
}
