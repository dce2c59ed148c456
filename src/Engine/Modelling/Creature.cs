using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>A body with its finished skin, shared by all animals of its kind.</summary>
public sealed class Creature
{
    // From so far away nobody sees the difference, and it is half the work.
    private static readonly (float, float) usualGrade = (10, 1.5f);

    public Creature(Sculpture body)
    {
        Body = body;
        var skin = body.Build();
        Skin = skin.ToMesh();
        Weights = [.. skin.Skin];
    }

    /// <summary>In several grades; the sculptor is told how coarse each is.</summary>
    /// <param name="plainer">how far away and how coarse, from the nearest to the farthest; empty: as usual</param>
    public Creature(Func<float, Sculpture> sculpt, params ReadOnlySpan<(float FromMeters, float Coarseness)> plainer)
        : this(sculpt(1))
    {
        if (plainer.IsEmpty) plainer = [usualGrade];
        var last = this;
        foreach (var (from, coarseness) in plainer) last = last.Plainer = new Creature(sculpt(coarseness)) { FromMeters = from };
    }

    public Sculpture Body { get; }

    /// <summary>The same bones with fewer triangles, for the distance and for shadows; null: there is none plainer</summary>
    public Creature? Plainer { get; private set; }

    /// <summary>Nearer, it is shown in a finer grade.</summary>
    public float FromMeters { get; private init; }

    /// <summary>The resting skin.</summary>
    public Mesh Skin { get; }

    internal SkinWeight[] Weights { get; }
}
