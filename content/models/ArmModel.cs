using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The arm that holds the bow: a gloved hand around an upright grip, and a sleeve with a leather bracer.</summary>
public static class ArmModel
{
    private static readonly Tint glove = "#E0A45E", gloveShade = "#C98B46", seam = "#9A6230", sleeve = "#2E8B7B",
        sleeveFold = "#277A6C",
        leather = "#8A4F2B", edge = "#5E3218", strap = "#F0BE6A", buckle = "#FFD51F", cuff = "#FFC93C";

    /// <summary>The grip stands at the origin; the hand is seen from behind, the thumb on its right.</summary>
    public static MeshBuilder Hand()
    {
        var body = new Sculpture(0.0072f)
        {
            // Stitches along the back of the glove.
            Paint = (p, _, color) => MathF.Abs(p.X + 0.032f) < 0.0022f && p.Z < -0.012f ? Tint.Mix(color, seam, 0.6f) : color,
        }.Bone("hand", null, 0, 0, 0);
        body.Egg("hand", new(-0.022f, -0.004f, -0.044f), new(0.030f, 0.050f, 0.034f), glove, 0.018f, 0, 25);
        body.Egg("hand", new(0.006f, 0.006f, -0.052f), new(0.026f, 0.034f, 0.026f), glove, 0.016f);
        for (var i = 0; i < 4; i++)
        {
            var y = 0.040f - i * 0.0255f;
            var color = i % 2 == 0 ? glove : gloveShade;
            Vector3 knuckle = new(-0.049f, y, -0.016f), bend = new(-0.040f, y - 0.004f, 0.030f),
                end = new(0.002f, y - 0.006f, 0.050f);
            body.Limb("hand", new(-0.030f, y * 0.9f, -0.046f), knuckle, 0.0130f, 0.0138f, glove, 0.010f);
            body.Limb("hand", knuckle, bend, 0.0130f, 0.0122f, color, 0.003f);
            body.Limb("hand", bend, end, 0.0122f, 0.0108f, color, 0.003f);
            body.Limb("hand", end, new(0.028f, y - 0.007f, 0.036f), 0.0108f, 0.0098f, color, 0.003f);
        }
        body.Limb("hand", new(0.004f, 0.020f, -0.056f), new(0.032f, 0.034f, -0.024f), 0.0185f, 0.0150f, glove, 0.012f);
        body.Limb("hand", new(0.032f, 0.034f, -0.024f), new(0.034f, 0.040f, 0.014f), 0.0148f, 0.0118f, gloveShade, 0.004f);
        body.Limb("hand", new(-0.014f, -0.012f, -0.062f), new(-0.030f, -0.028f, -0.104f), 0.031f, 0.031f, glove);
        return body.Build();
    }

    /// <summary>From the wrist at the origin to the elbow, and on towards the shoulder.</summary>
    public static MeshBuilder Sleeve(Vector3 elbow)
    {
        const int rings = 49;
        var path = new Vector3[rings];
        for (var i = 0; i < rings; i++)
        {
            var t = i / (rings - 1f);
            path[i] = elbow * t - new Vector3(0, 0.012f * MathF.Sin(t * MathF.PI), 0);
        }
        var mesh = new MeshBuilder();
        mesh.Tube(path, t => new(0.036f + 0.026f * t + Thickness(t)), 24, (t, _) =>
            IsCuff(t) ? cuff : IsStrap(t) ? strap : IsBracer(t) ? leather : IsEdge(t) ? edge : MathF.Sin(t * 75) > 0.55f
                ? sleeveFold : sleeve, isCrisp: true);
        // Whoever aims high must not see where the arm ends.
        mesh.Rod(elbow * 0.98f, elbow * 1.9f, 0.0625f, 0.075f, 24, sleeve);

        // Buckles look up at the player.
        var up = Vector3.Normalize(Vector3.Cross(elbow, Vector3.Cross(Vector3.UnitY, elbow)));
        (mesh.Gloss, mesh.Glow) = (0.8f, 0.02f);
        foreach (var t in (ReadOnlySpan<float>)[0.278f, 0.438f, 0.598f])
            mesh.Ball(elbow * t - new Vector3(0, 0.012f * MathF.Sin(t * MathF.PI), 0) + up * (0.036f + 0.026f * t + 0.007f),
                new(0.011f, 0.006f, 0.011f), buckle, 6, 10);
        return mesh;

        static float Thickness(float t) =>
            IsCuff(t) ? 0.004f : IsStrap(t) ? 0.0065f : IsBracer(t) ? 0.0045f : IsEdge(t) ? 0.0055f : 0.0014f * MathF.Sin(t * 75);
        static bool IsCuff(float t) => t < 0.055f;
        static bool IsEdge(float t) => t is > 0.17f and < 0.70f;
        static bool IsBracer(float t) => t is > 0.188f and < 0.685f;
        static bool IsStrap(float t) => t is > 0.26f and < 0.295f or > 0.42f and < 0.455f or > 0.58f and < 0.615f;
    }
}
