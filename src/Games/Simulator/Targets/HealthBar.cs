/*
 * Draws a dark groove and a coloured fill as flat quads that face the eye. Owners pass new values
 * through Show, and Fill reads the latest ones whenever it is asked for quads.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Floats over a target, and tells how much it still bears.</summary>
public sealed class HealthBar : Billboard
{
    private const float Height = 0.11f, Rim = 0.022f, LastPoint = 1;

    private static readonly Tint groove = "#0B1A1EC0", full = "#00FFFF", low = "#FF0000";

    private float health = 1, most = 1;

    /// <summary>From its middle to its ends, in metres.</summary>
    public float HalfWidth { get; init; } = 0.42f;

    public bool IsShown { get; set; } = true;

    /// <summary>
    /// The most has to be above 0, because Fill divides by it.
    /// </summary>
    public void Show(float health, float most) => (this.health, this.most) = (health, most);

    public override void Fill(QuadList quads, in Eye eye)
    {
        if (!IsShown) return;
        // Only the X scale counts, so the bar keeps its proportions.
        var size = Transform.Scale.X;
        var share = Math.Clamp(health / most, 0, 1);
        Add(quads, eye, -HalfWidth - Rim, HalfWidth + Rim, Height / 2 + Rim, groove, size);
        // With 3 of 4 left, the share is 0.75 and the fill ends at 0.42 * (2 * 0.75 - 1) = 0.21.
        // It turns low at 1 point, whatever the most is.
        Add(quads, eye, -HalfWidth, HalfWidth * (2 * share - 1), Height / 2, health > LastPoint ? full : low, size);
    }

    private void Add(QuadList quads, in Eye eye, float left, float right, float half, Tint color, float size)
    {
        Vector3 middle = Transform.Position, along = eye.Right * size, up = eye.Up * (half * size);
        Vector3 from = middle + along * left, to = middle + along * right;
        quads.Add(from - up, to - up, to + up, from + up, QuadShape.Plain, color, color);
    }
}
