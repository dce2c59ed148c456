/*
 * Pairs each fruit with a recipe for its mesh and a description of its inside. Build is a
 * function, so a mesh is made only when it is called. Most recipes start with Round, which bends a
 * unit ball by a shape function and colours it by direction, and then add stems, leaves or other
 * parts; the banana is a tube along an arc instead. Gloss, Glow and Thin are settings on the
 * builder, so they must be set before the parts they are meant for.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// What flies out of a cannon, about half a metre across so that a television shows it. Each knows what it looks like inside, for
/// when it bursts.
/// </summary>
public sealed record Fruit(Func<MeshBuilder> Build, Inside Inside)
{
    private static readonly Tint stem = "#6B4A2C", leaf = "#5BAF3C";

    // The colours are as far apart as they can be: red, orange, green, yellow and violet.
    public static IReadOnlyList<Fruit> Common { get; } =
    [
        new(() => Apple((_, _) => "#E2312D", "#F2B632"), new("#FFF3D0", Seeds: "#4A2A18")),
        new(Orange, new("#FFA630", Rind: "#FFF0D0")),
        new(Melon, new("#E8433F", Rind: "#E6F0C2", Seeds: "#2A1410")),
        new(Lemon, new("#FFF08A", Rind: "#FFFBE6")),
        new(Plum, new("#E8A53C", Seeds: "#6B3A22")),
    ];

    /// <summary>The only black thing in the sky.</summary>
    public static Fruit Bomb { get; } = new(BuildBomb, new("#FF7A1A"));

    public static Fruit FrozenBanana { get; } = new(Banana, new("#F4FBFF"));

    public static Fruit Pomegranate { get; } = new(BuildPomegranate, new("#F7D9B0", Rind: "#E8606A", Seeds: "#C4122F"));

    public static Fruit RainbowApple { get; } = new(() => Apple(Rainbow, glow: 0.05f), new("#FFFFFF", Rind: "#FFD51F"));

    /// <param name="skin">by the way round it and the height, both from 0 to 1</param>
    /// <param name="cheek">the side that saw the sun; null: it is like the others</param>
    private static MeshBuilder Apple(Func<float, float, Tint> skin, Tint? cheek = null, float glow = 0)
    {
        var mesh = Round(
            d =>
            {
                // A dimple above and below, and broad shoulders.
                var open = 1 - d.Y * d.Y;
                // The height at the pole is 0.19, but at d.Y = 0.8 it is 0.8 * (0.19 + 0.16 *
                // 0.36) = 0.198, so the pole sinks below its surroundings. The same holds below.
                // The 0.025 makes the upper half wider than the lower.
                return new Vector3(d.X, 0, d.Z) * (0.26f + 0.025f * d.Y) + new Vector3(0, d.Y * (0.19f + 0.16f * open), 0);
            },
            d =>
            {
                var color = skin(MathF.Atan2(d.X, d.Z) / MathF.Tau + 0.5f, d.Y / 2 + 0.5f);
                // The cheek starts where d.X passes 0.45 + 0.3 * d.Y and has a share of 0.44 at d
                // = (1, 0, 0). Without a cheek the colour is mixed with itself and stays as it is.
                return Tint.Mix(color, cheek ?? color, (d.X - d.Y * 0.3f - 0.45f) * 0.8f);
            }, glow);
        mesh.Rod(new(0, 0.17f, 0), new(0.025f, 0.33f, 0), 0.012f, 0.016f, 6, stem);
        mesh.Leaf(new(0.02f, 0.27f, 0), new(0.19f, 0.34f, 0.03f), new(0, 1, -0.6f), 0.09f,
            t => leaf.Lit(0.85f + 0.3f * t), droop: 0.03f);
        return mesh;
    }

    private static MeshBuilder Orange()
    {
        var mesh = Round(d => d * 0.26f, d => Tint.Mix("#FF8A1E", "#FFA63C", Noise.Layers(d.X * 9 + 5, d.Y * 9 + d.Z * 7)));
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            // Just above the skin, whose top is at 0.26, so the five leaves lie on it as a flat
            // star.
            mesh.Leaf(new(0, 0.262f, 0), new(sin * 0.05f, 0.266f, cos * 0.05f), Vector3.UnitY, 0.03f, _ => leaf);
        }
        return mesh;
    }

    private static MeshBuilder Melon() => Round(d => d * new Vector3(0.36f, 0.30f, 0.30f), d =>
    {
        // The angle goes around x, the long axis, so the stripes run lengthwise; the noise makes
        // their edges waver.
        var around = MathF.Atan2(d.Y, d.Z) + (Noise.At(d.X * 6, d.Y * 4 + 9) - 0.5f) * 0.35f;
        // A whole number of waves per turn makes the pattern meet itself where the angle jumps
        // from pi to -pi. The threshold above 0 makes the dark stripes wider than the pale ones.
        return MathF.Sin(around * 8) > 0.15f ? "#86B95F" : "#2F6B35";
    });

    /// <summary>
    /// The eighth power leaves the middle alone and pulls out the two ends: the factor for x is
    /// 0.274 at 0.7 but 0.34 at 1. The second colour sets in at 0.85 and has a share of 0.6 at the
    /// tips.
    /// </summary>
    private static MeshBuilder Lemon() => Round(
        d => new Vector3(d.X * (0.27f + 0.07f * MathF.Pow(MathF.Abs(d.X), 8)), d.Y * 0.20f, d.Z * 0.20f),
        d => Tint.Mix("#FFD91F", "#C9CF3A", (MathF.Abs(d.X) - 0.85f) * 4));

    private static MeshBuilder Plum()
    {
        // The exponential cuts a narrow crease along d.X = 0: it is 1 there and already down to
        // 0.3 at d.X = 0.2. Noise.Step makes its depth depend on d.Z.
        var mesh = Round(
            d => d * new Vector3(0.215f, 0.25f, 0.215f) * (1 - 0.09f * MathF.Exp(-30 * d.X * d.X) * Noise.Step(-0.2f, 0.5f, d.Z)),
            d => Tint.Mix("#6A2FA0", "#A566D6", Noise.Layers(d.X * 2 + 3, d.Y * 2 + d.Z) * 0.9f));
        mesh.Rod(new(0, 0.24f, 0), new(0.02f, 0.33f, 0.01f), 0.009f, 0.012f, 6, stem);
        return mesh;
    }

    private static MeshBuilder BuildBomb()
    {
        var mesh = Round(d => d * 0.26f, d => MathF.Abs(d.Y) < 0.10f ? "#E23B3B" : "#1D2026");
        // Round hands the mesh back with Gloss and Glow at 0, so the neck needs its own gloss. It
        // goes off again for the cord, and the glow is on for the spark alone.
        mesh.Gloss = 0.6f;
        mesh.Rod(new(0, 0.24f, 0), new(0, 0.31f, 0), 0.075f, 0.065f, 14, "#3C434C");
        mesh.Gloss = 0;
        mesh.Tube([new(0, 0.30f, 0), new(0.01f, 0.37f, 0), new(0.06f, 0.42f, 0.01f), new(0.12f, 0.43f, 0.02f)],
            _ => new(0.013f), 6, (_, _) => Palette.Cord);
        mesh.Glow = 0.9f;
        mesh.Ball(new(0.13f, 0.435f, 0.02f), new(0.032f), "#FFB52E", 5, 8);
        mesh.Glow = 0;
        return mesh;
    }

    private static MeshBuilder Banana()
    {
        const int rings = 15;
        var path = new Vector3[rings];
        for (var i = 0; i < rings; i++)
        {
            // The angle runs from -1.05 to 1.05, about 60 degrees to each side. The middle of the
            // arc lies at y = -0.10 and its ends at about 0.07, so the fruit hangs like a smile.
            var (sin, cos) = MathF.SinCos((i / (rings - 1f) - 0.5f) * 2.1f);
            path[i] = new(sin * 0.34f, 0.24f - cos * 0.34f, 0);
        }
        var mesh = new MeshBuilder { Gloss = 1 };
        // The sine is taken from 0.06 to 0.94 of a half turn and so never reaches 0: the radius is
        // about 0.042 at the ends and 0.084 in the middle.
        mesh.Tube(path, t => new(0.018f + 0.066f * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.88f * t)), 0.6f)), 7,
            (t, s) => t is < 0.07f or > 0.95f ? "#7C8FA0" : Tint.Mix("#FFE45C", "#BFEBFF", 0.1f + 0.7f * Noise.At(t * 7, s * 5)),
            Vector3.UnitZ);

        // Ice has grown on it.
        (mesh.Glow, mesh.Thin) = (0.10f, 0.5f);
        // A fixed seed, so the ice is the same in every build. Another draw inside the loop would
        // move all needles after it.
        var dice = new Random(4);
        for (var i = 0; i < 16; i++)
        {
            // Picks from 1 to 13, which keeps needles off both end points of the path.
            var at = path[1 + dice.Next(rings - 2)];
            var way = Vector3.Normalize(new(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.6f, dice.NextSingle() - 0.5f));
            // Starts 0.05 from the centre line, under the skin, so that the needle seems to grow
            // out of it; its point is 0.11 to 0.18 away.
            mesh.Rod(at + way * 0.05f, at + way * (0.11f + 0.07f * dice.NextSingle()), 0.022f, 0.001f, 5, "#DDF6FF");
        }
        return mesh;
    }

    private static MeshBuilder BuildPomegranate()
    {
        // Six shallow ribs of 0.008. Six whole waves close around the fruit, and their ridges lie
        // at the same angles as the six leaves of the crown below.
        var mesh = Round(
            d => d * (0.27f + 0.008f * MathF.Cos(MathF.Atan2(d.X, d.Z) * 6)),
            d => Tint.Mix("#C4122F", "#F0682E", Noise.Layers(d.X * 2 + 7, d.Y * 2 - d.Z) * 1.3f - 0.35f));
        for (var i = 0; i < 6; i++) // its crown
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            mesh.Leaf(new(sin * 0.045f, 0.25f, cos * 0.045f), new(sin * 0.105f, 0.37f, cos * 0.105f), new(sin, 0.2f, cos), 0.07f,
                t => Tint.Mix("#B5102A", "#F2A23C", t));
        }
        return mesh;
    }

    /// <summary>
    /// Both inputs run from 0 to 1. Height shifts the place by up to a quarter turn, so the bands
    /// wind around the fruit instead of standing upright.
    /// </summary>
    private static Tint Rainbow(float around, float height)
    {
        ReadOnlySpan<Tint> colors = ["#FF4B4B", "#FF8A2B", "#FFD93C", "#5BD06B", "#38B6FF", "#9B5BE8"];
        // For 0.5 and 0.5 this is 0.625 * 6 = 3.75: three quarters of the way from colour 3 to
        // colour 4. After the last colour the remainder leads back to the first, so no seam shows.
        var place = (around + height * 0.25f) % 1 * colors.Length;
        return Tint.Mix(colors[(int)place % colors.Length], colors[((int)place + 1) % colors.Length], place % 1);
    }

    /// <summary>A ball pressed into shape: both get a direction from the middle.</summary>
    private static MeshBuilder Round(Func<Vector3, Vector3> shape, Func<Vector3, Tint> paint, float glow = 0)
    {
        const float step = 0.01f;
        var mesh = new MeshBuilder { Gloss = 0.7f, Glow = glow };
        // On a unit ball around the origin a vertex's normal is also its direction from the
        // middle, which the loop relies on. The colour is a blank that paint replaces.
        mesh.Ball(default, Vector3.One, default, 22, 32);
        // The span reaches into the list itself, so writes through vertex stick. The list must not
        // grow while the loop runs.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
        {
            var d = vertex.Normal;
            // Near the poles d is almost parallel to UnitY and the cross product would shrink to
            // nothing, so UnitX takes over there.
            var u = Vector3.Normalize(Vector3.Cross(d, MathF.Abs(d.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var v = Vector3.Cross(d, u);
            Vector3 At(Vector3 aside) => shape(Vector3.Normalize(d + aside * step));
            vertex.Position = shape(d);
            // The bent surface needs new normals: two differences between points a step to either
            // side give its slopes, and their cross product points outwards. Swapping the two
            // would turn it inwards. The shape must therefore work for directions beside d as
            // well.
            vertex.Normal = Vector3.Normalize(Vector3.Cross(At(u) - At(-u), At(v) - At(-v)));
            vertex.Color = paint(d);
        }
        (mesh.Gloss, mesh.Glow) = (0, 0);
        return mesh;
    }
}
