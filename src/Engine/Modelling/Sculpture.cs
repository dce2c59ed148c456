using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// A body made of named bones and soft lumps that melt into each other. It faces +z, stands on y = 0 and is measured in metres.
/// The lumps give the skin its shape, colours, weights and shade, and they are what arrows hit.
/// </summary>
/// <param name="coarseness">1: as the recipe says; more makes all of it plainer</param>
public sealed class Sculpture(float cellMeters, float coarseness = 1)
{
    private readonly List<Bone> bones = [];
    private readonly List<Lump> lumps = [];
    private readonly List<Lump> guards = [];
    private readonly List<Stain> stains = [];
    private readonly List<(int Bone, Action<MeshBuilder> Build)> extras = [];
    private readonly List<Hair> hairs = [];

    private readonly record struct Stain(Vector3 Centre, Vector3 Radii, Quaternion Unturn, Vector3 Color, float Softness);

    private readonly record struct Hair(int Count, float Length, float Lift, Func<Vector3, bool> Where);

    public IReadOnlyList<Bone> Bones => bones;

    /// <summary>Parts thinner than 1.6 cells turn ragged; thicken them or make them an <see cref="Extra"/>.</summary>
    public float CellMeters => cellMeters * coarseness;

    /// <summary>How far a bone's pull reaches past its own lumps, in metres.</summary>
    public float SkinSoftness { get; init; } = cellMeters * 2;

    /// <summary>Moves the surface out (-) or in (+): leaves, stone.</summary>
    public Func<Vector3, float>? Roughness { get; init; }

    /// <summary>The last word on colour: from position, normal and the colour so far.</summary>
    public Func<Vector3, Vector3, Tint, Tint>? Paint { get; init; }

    public Sculpture Bone(string name, string? parent, float x, float y, float z)
    {
        bones.Add(new Bone(name, parent is null ? -1 : Find(parent), new(x, y, z)));
        return this;
    }

    /// <summary>An egg. Positive pitch tips its front down; angles are degrees.</summary>
    public void Egg(string bone, Vector3 centre, Vector3 radii, Tint color, float blend = 0.03f, float pitch = 0, float yaw = 0,
        float roll = 0) =>
        lumps.Add(Lump.Egg(Find(bone), centre, radii, Turn(pitch, yaw, roll), blend, color));

    /// <summary>A limb that tapers from one radius to the other.</summary>
    public void Limb(string bone, Vector3 from, Vector3 to, float fromRadius, float toRadius, Tint color, float blend = 0.02f) =>
        lumps.Add(Lump.Limb(Find(bone), from, to, fromRadius, toRadius, blend, color));

    /// <summary>An egg that is never seen, only hit: for wings and feathers.</summary>
    public void Guard(string bone, Vector3 centre, Vector3 radii, float pitch = 0, float yaw = 0, float roll = 0) =>
        guards.Add(Lump.Egg(Find(bone), centre, radii, Turn(pitch, yaw, roll), 0, default));

    /// <summary>Colours whatever skin lies inside an egg; the shape stays.</summary>
    public void Mark(Vector3 centre, Vector3 radii, Tint color, float softness = 0.3f, float pitch = 0, float yaw = 0,
        float roll = 0) =>
        stains.Add(new(centre, radii, Quaternion.Conjugate(Turn(pitch, yaw, roll)), color.Rgb, softness));

    /// <summary>Crisp small parts (eyes, beak, feathers) built as ordinary geometry on one bone.</summary>
    public void Extra(string bone, Action<MeshBuilder> build) => extras.Add((Find(bone), build));

    /// <summary>Loose hair that lies backwards on the skin and breaks up the outline.</summary>
    public void Tufts(int count, float length, float lift, Func<Vector3, bool> where) =>
        hairs.Add(new(count, length, lift, where));

    public int Find(string bone)
    {
        for (var i = 0; i < bones.Count; i++)
            if (bones[i].Name == bone) return i;
        throw new ArgumentException($"There is no bone '{bone}'.");
    }

    /// <summary>The number of the bone whose name is made of both parts, without making that name.</summary>
    public int Find(string bone, string side)
    {
        for (var i = 0; i < bones.Count; i++)
        {
            var name = bones[i].Name;
            if (name.Length == bone.Length + side.Length && name.StartsWith(bone, StringComparison.Ordinal)
                && name.EndsWith(side, StringComparison.Ordinal))
                return i;
        }
        throw new ArgumentException($"There is no bone '{bone}{side}'.");
    }

    public MeshBuilder Build()
    {
        if (bones.Count == 0) Bone("root", null, 0, 0, 0);
        var mesh = new SurfaceNet(this).Build();
        GrowHair(mesh);
        mesh.Coarseness = coarseness;
        foreach (var (bone, build) in extras)
        {
            mesh.Bone = bone;
            build(mesh);
            mesh.Gloss = mesh.Glow = mesh.Thin = mesh.Sway = 0;
        }
        return mesh;
    }

    /// <summary>How far a point lies outside (+) or inside (-) of the melted body.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float Distance(Vector3 point)
    {
        var distance = 1e9f;
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(lumps)) Melt(ref distance, lump.Distance(point), lump.Blend);
        return Roughness is null ? distance : distance + Roughness(point);
    }

    internal (Vector3 Min, Vector3 Max) Extent()
    {
        Vector3 min = new(1e9f), max = new(-1e9f);
        foreach (var lump in lumps)
        {
            var radius = new Vector3(lump.WidestRadius);
            min = Vector3.Min(min, Vector3.Min(lump.From, lump.To) - radius);
            max = Vector3.Max(max, Vector3.Max(lump.From, lump.To) + radius);
        }
        return (min, max);
    }

    /// <summary>The colour of the skin at a point of the surface. Colours melt exactly where shapes melt.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Tint ColorAt(Vector3 point, Vector3 normal)
    {
        var distance = 1e9f;
        Vector3 color = default;
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(lumps))
        {
            var own = lump.Distance(point);
            var isFirst = distance > 1e8f;
            var isNearer = own < distance;
            var melted = Melt(ref distance, own, lump.Blend);
            color = isNearer ? Vector3.Lerp(lump.Color, color, isFirst ? 0 : melted / 2)
                : Vector3.Lerp(color, lump.Color, melted / 2);
        }
        foreach (ref readonly var stain in CollectionsMarshal.AsSpan(stains))
        {
            var inside = 1 - (Vector3.Transform(point - stain.Centre, stain.Unturn) / stain.Radii).Length();
            color = Vector3.Lerp(color, stain.Color, Math.Clamp(inside / stain.Softness + 0.5f, 0, 1));
        }
        var tint = Tint.From(color);
        return Paint is null ? tint : Paint(point, normal, tint);
    }

    /// <summary>The best four bones of a point: those whose lumps are nearest.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal SkinWeight WeightsAt(Vector3 point)
    {
        if (bones.Count == 1) return SkinWeight.Only(0);
        const float tooWeak = 0.04f;
        Span<float> pulls = stackalloc float[bones.Count];
        pulls.Clear();
        var nearest = 1e9f;
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(lumps)) nearest = MathF.Min(nearest, lump.Distance(point));
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(lumps))
            pulls[lump.Bone] = MathF.Max(pulls[lump.Bone], MathF.Exp((nearest - lump.Distance(point)) / SkinSoftness));

        Span<byte> best = stackalloc byte[4];
        Span<float> shares = stackalloc float[4];
        var total = 0f;
        for (var i = 0; i < 4; i++)
        {
            var top = 0;
            for (var bone = 1; bone < pulls.Length; bone++)
                if (pulls[bone] > pulls[top]) top = bone;
            (best[i], shares[i]) = ((byte)top, pulls[top] < tooWeak ? 0 : pulls[top]);
            total += shares[i];
            pulls[top] = 0;
        }
        byte second = (byte)(255 * shares[1] / total), third = (byte)(255 * shares[2] / total),
            fourth = (byte)(255 * shares[3] / total);
        return new SkinWeight(new Tint(best[0], best[1], best[2], best[3]),
            new Tint((byte)(255 - second - third - fourth), second, third, fourth));
    }

    /// <summary>
    /// Where a straight flight, carried into the resting body, first meets a lump of one bone: as a share of its way, 1 if it
    /// passes.
    /// </summary>
    internal float Meet(int bone, Vector3 from, Vector3 to, float marginMeters)
    {
        var first = 1f;
        var length = (to - from).Length();
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(lumps)) March(lump);
        foreach (ref readonly var guard in CollectionsMarshal.AsSpan(guards)) March(guard);
        return first;

        // Steps as far as is certainly free.
        void March(in Lump lump)
        {
            if (lump.Bone != bone) return;
            var t = 0f;
            for (var i = 0; i < 24 && t < first; i++)
            {
                var distance = lump.Distance(Vector3.Lerp(from, to, t)) - marginMeters;
                if (distance < 0.002f)
                {
                    first = t;
                    return;
                }
                t += MathF.Max(distance * 0.8f, 0.002f) / length;
            }
        }
    }

    internal static Quaternion Turn(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch),
            float.DegreesToRadians(roll));

    /// <summary>Joins one more distance and tells how strongly it melted in (0 to 1).</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Melt(ref float distance, float own, float blend)
    {
        var near = MathF.Max(blend - MathF.Abs(distance - own), 0) / blend;
        distance = MathF.Min(distance, own) - near * near * blend / 4;
        return near * near;
    }

    private void GrowHair(MeshBuilder mesh)
    {
        var dice = new Random(7);
        var skin = mesh.Indices.Count;
        foreach (var (count, length, lift, where) in hairs)
            for (int left = (int)(count / coarseness), tries = left * 20; left > 0 && tries > 0; tries--)
            {
                var at = mesh.Indices[dice.Next(skin)];
                var root = mesh.Vertices[at];
                if (!where(root.Position)) continue;
                left--;
                var flow = new Vector3(0.25f * (dice.NextSingle() - 0.5f), -0.45f, -1);
                var along = Vector3.Normalize(flow - root.Normal * Vector3.Dot(flow, root.Normal));
                var side = Vector3.Cross(along, root.Normal) * length * 0.24f * coarseness;
                var sunk = root.Normal * cellMeters * 0.1f;
                // Hair of a colour of its own looks like confetti.
                root.Color = root.Color.Lit(0.94f + 0.12f * dice.NextSingle());
                Vertex leftFoot = root, rightFoot = root, tip = root;
                leftFoot.Position -= side + sunk;
                rightFoot.Position += side - sunk;
                tip.Position += Vector3.Normalize(along + root.Normal * lift) * length * (0.6f + 0.8f * dice.NextSingle());
                tip.Color = root.Color.Lit(1.05f);
                var weight = mesh.Skin[at];
                mesh.Triangle(mesh.Add(leftFoot, weight), mesh.Add(rightFoot, weight), mesh.Add(tip, weight));
            }
    }
}
