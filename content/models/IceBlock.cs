using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A block of ice, a metre wide, for something to be frozen in. It wants a see-through surface.</summary>
public static class IceBlock
{
    private static readonly Tint clear = "#C4ECFF", edge = "#FFFFFF";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Gloss = 1 };
        mesh.Box(default, Vector3.One, clear);
        // Light gathers along its edges.
        mesh.Glow = 0.12f;
        for (var axis = 0; axis < 3; axis++)
            foreach (var (u, v) in (ReadOnlySpan<(float, float)>)[(-0.5f, -0.5f), (0.5f, -0.5f), (0.5f, 0.5f), (-0.5f, 0.5f)])
            {
                var (from, to) = (At(-0.5f), At(0.5f));
                mesh.Rod(from, to, 0.035f, 0.035f, 5, edge);

                Vector3 At(float along) => axis switch { 0 => new(along, u, v), 1 => new(u, along, v), _ => new(u, v, along) };
            }

        return mesh;
    }
}
