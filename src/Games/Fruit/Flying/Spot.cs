/*
 * Draws a flat patch that opens quickly on a surface and then fades. Leave makes the object and
 * has it destroyed after the same number of seconds over which Fill fades it. OnFrame only adds to
 * age, and Fill works out size, alpha and ripple from that alone.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Juice on the water, or the hole of a bullet: it opens, lies where it is, and fades.</summary>
public sealed class Spot : Billboard
{
    private const float OpenSeconds = 0.4f, FadeShare = 0.4f, RippleSeconds = 1, MetersAbove = 0.2f;

    private float age;

    private Spot() { }

    public required Color Color { get; init; }

    public required float Radius { get; init; }

    public required float Seconds { get; init; }

    /// <summary>Of the ground that it lies on.</summary>
    public required Vector3 Normal { get; init; }

    public required bool IsWet { get; init; }

    public static void Leave(Vector3 place, Vector3 normal, Color color, float radius, float seconds, bool isWet)
    {
        var spot = new Spot { Color = color, Radius = radius, Seconds = seconds, Normal = normal, IsWet = isWet };
        new GameObject("Spot") { At = place + normal * MetersAbove, With = [spot] }.Destroy(seconds);
    }

    public override void Fill(QuadList quads, in Eye eye)
    {
        // Both edges stand square to Normal, so the quad lies in the surface; the eye only decides
        // how it is turned there.
        var up = Vector3.Cross(Normal, eye.Right).Unit();
        var right = Vector3.Cross(up, Normal);
        var opened = Radius * Ease.OutCubic(MathF.Min(age / OpenSeconds, 1));
        // Unchanged for the first 60% of its life: with Seconds = 4, age 3.2 gives 0.2 / 0.4, half
        // the alpha.
        var alpha = Color.A * Math.Clamp((1 - age / Seconds) / FadeShare, 0, 1);
        Lay(quads, right * opened, up * opened, QuadShape.Puff, Color.WithAlpha(alpha));
        if (!IsWet || age >= RippleSeconds) return;
        // In its one second the ring grows from 0.6 to 2.6 radii.
        var ripple = Radius * (0.6f + 2 * age);
        Lay(quads, right * ripple, up * ripple, QuadShape.Ring, Color.White.WithAlpha(0.8f * (1 - age / RippleSeconds)));
    }

    protected override void OnFrame() => age += Clock.FrameSeconds;

    private void Lay(QuadList quads, Vector3 right, Vector3 up, QuadShape shape, Color color)
    {
        var (middle, tint) = (Transform.Position, (Tint)color);
        quads.Add(middle - right - up, middle + right - up, middle + right + up, middle - right + up, shape, tint, tint);
    }
}
