using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>What a figure stands on: a plate at the origin, and a striped post from there down, a metre long.</summary>
public static class FigurePost
{
    private static readonly Tint dark = "#2B3A42", stripe = "#FFC93C", steel = "#8E9BA6";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Gloss = 0.3f };
        mesh.Tube([new(0, -1, 0), new(0, -0.8f, 0), new(0, -0.6f, 0), new(0, -0.4f, 0), new(0, -0.2f, 0), new(0, 0, 0)],
            static _ => new(0.16f), 14, static (t, _) => (int)(t * 5) % 2 == 0 ? dark : stripe, isCrisp: true);
        mesh.Rod(new(0, -0.04f, 0), new(0, 0.01f, 0), 0.36f, 0.34f, 20, steel);
        return mesh;
    }
}
