using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>A body with its finished skin, shared by all animals of its kind.</summary>
public sealed class Creature
{
    // Beyond ten metres nobody sees the difference, and it is half the work.
    private const float Coarse = 1.5f;

    public Creature(Sculpture body)
    {
        Body = body;
        var skin = body.Build();
        Skin = skin.ToMesh();
        Weights = [.. skin.Skin];
    }

    /// <summary>In two grades; the sculptor is told how coarse each is.</summary>
    public Creature(Func<float, Sculpture> sculpt) : this(sculpt(1)) => Plainer = new Creature(sculpt(Coarse));

    public Sculpture Body { get; }

    /// <summary>The same bones with fewer triangles, for the distance and for shadows; null: there is only one grade.</summary>
    public Creature? Plainer { get; }

    /// <summary>The resting skin.</summary>
    public Mesh Skin { get; }

    internal SkinWeight[] Weights { get; }
}
