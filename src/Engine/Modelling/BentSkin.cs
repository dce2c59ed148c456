using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>The skin of one animal in one grade, as its pose bends it and as hits colour it.</summary>
internal sealed class BentSkin
{
    private readonly Creature creature;
    private BentSkin? plainer; // null: it was never needed
    private bool isBent, isColored;

    public BentSkin(Creature creature)
    {
        this.creature = creature;
        Mesh = creature.Skin.Copy();
        // It stretches when it runs.
        Mesh.Bounds = Mesh.Bounds.Grown(Mesh.Bounds.Radius * 0.3f);
    }

    public Mesh Mesh { get; }

    /// <summary>From here on the <see cref="Plainer"/> one does.</summary>
    public float EndMeters => creature.Plainer?.FromMeters ?? float.PositiveInfinity;

    /// <summary>Itself, where there is none.</summary>
    public BentSkin Plainer => creature.Plainer is { } next ? plainer ??= new BentSkin(next) : this;

    public BentSkin Plainest
    {
        get
        {
            var skin = this;
            while (skin.Plainer != skin) skin = skin.Plainer;
            return skin;
        }
    }

    public void PoseChanged()
    {
        isBent = false;
        plainer?.PoseChanged();
    }

    public void StainsChanged()
    {
        isColored = false;
        plainer?.StainsChanged();
    }

    /// <param name="stains">colour and strength on each bone; empty: it has never been coloured</param>
    public Mesh Show(Pose pose, Vector4[] stains)
    {
        if (!isColored && stains.Length > 0) Color(stains);
        if (!isBent) pose.Bend(creature, Mesh);
        isBent = isColored = true;
        return Mesh;
    }

    private void Color(Vector4[] stains)
    {
        ReadOnlySpan<Vertex> resting = creature.Skin.Vertices;
        for (var i = 0; i < resting.Length; i++)
        {
            var (bones, shares) = creature.Weights[i];
            var sum = Part(bones.R, shares.R) + Part(bones.G, shares.G) + Part(bones.B, shares.B) + Part(bones.A, shares.A);
            var own = resting[i].Color;
            Mesh.Vertices[i].Color = sum.W <= 0 ? own : Tint.From(own.Rgb * (1 - sum.W) + sum.AsVector3(), own.A / 255f);
        }
        Mesh.Changed();

        Vector4 Part(byte bone, byte share)
        {
            var stain = stains[bone];
            return new Vector4(stain.AsVector3() * stain.W, stain.W) * (share / 255f);
        }
    }
}
