using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>A body with its finished skin, shared by all animals of its kind.</summary>
public sealed class Creature
{
    public Creature(Sculpture body)
    {
        Body = body;
        var skin = body.Build();
        Skin = skin.ToMesh();
        Weights = [.. skin.Skin];
    }

    public Sculpture Body { get; }

    /// <summary>The resting skin.</summary>
    public Mesh Skin { get; }

    internal SkinWeight[] Weights { get; }
}
