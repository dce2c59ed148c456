using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The arm that holds the bow: a gloved hand around an upright grip, and a sleeve with a leather bracer.</summary>
public static class ArmModel
{
    private static readonly Tint glove = "#D79A55", gloveShade = "#B87C3C", sleeve = "#2E8B7B", leather = "#7B4826", strap = "#E9B765", cuff = "#FFC93C";

    /// <summary>The grip stands at the origin; the hand is seen from behind.</summary>
    public static MeshBuilder Hand()
    {
        var body = new Sculpture(0.0056f).Bone("hand", null, 0, 0, 0);
        body.Egg("hand", new(-0.020f, -0.004f, -0.040f), new(0.024f, 0.042f, 0.030f), glove, 0.016f, 0, 25);
        for (var i = 0; i < 4; i++)
        {
            var y = 0.034f - i * 0.0225f;
            Vector3 knuckle = new(-0.041f, y, -0.018f), bend = new(-0.034f, y - 0.003f, 0.020f), end = new(-0.004f, y - 0.005f, 0.034f);
            body.Limb("hand", new(-0.026f, y * 0.9f, -0.044f), knuckle, 0.0115f, 0.0118f, glove, 0.010f);
            body.Limb("hand", knuckle, bend, 0.0112f, 0.0105f, i % 2 == 0 ? glove : gloveShade, 0.003f);
            body.Limb("hand", bend, end, 0.0105f, 0.0095f, glove, 0.003f);
        }
        body.Limb("hand", new(-0.004f, 0.020f, -0.052f), new(0.024f, 0.034f, -0.024f), 0.0145f, 0.0120f, glove, 0.012f);
        body.Limb("hand", new(0.024f, 0.034f, -0.024f), new(0.025f, 0.040f, 0.010f), 0.0118f, 0.0095f, gloveShade, 0.004f);
        body.Limb("hand", new(-0.020f, -0.012f, -0.055f), new(-0.032f, -0.028f, -0.092f), 0.026f, 0.026f, glove);
        return body.Build();
    }

    /// <summary>From the wrist at the origin to the elbow.</summary>
    public static MeshBuilder Sleeve(Vector3 elbow)
    {
        var path = new Vector3[41];
        for (var i = 0; i < path.Length; i++) path[i] = elbow * (i / 40f) - new Vector3(0, 0.012f * MathF.Sin(i / 40f * MathF.PI), 0);
        var mesh = new MeshBuilder();
        mesh.Tube(path, t => new(0.033f + 0.026f * t + Thickness(t)), 20,
            (t, _) => IsCuff(t) ? cuff : IsStrap(t) ? strap : IsBracer(t) ? leather : sleeve);
        return mesh;

        static float Thickness(float t) =>
            IsCuff(t) ? 0.004f : IsStrap(t) ? 0.0065f : IsBracer(t) ? 0.0045f : 0.0012f * MathF.Sin(t * 60); // the last: folds of cloth
        static bool IsCuff(float t) => t < 0.05f;
        static bool IsBracer(float t) => t is > 0.19f and < 0.68f;
        static bool IsStrap(float t) => t is > 0.26f and < 0.295f or > 0.42f and < 0.455f or > 0.58f and < 0.615f;
    }
}
