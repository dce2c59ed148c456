/*
 * Builds a flat panel from boxes, each given by its centre and size, with a frame that stands 5 cm
 * proud of it towards the viewer and a bright strip along the top.
 */
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A dark board on two feet, 3 m wide, that looks towards -z. It stands on the ground 2.2 m below its origin.</summary>
public static class SpiderBoard
{
    private const float HalfWidth = 1.5f, Top = 1.25f, Bottom = -1.85f, Foot = -2.2f;

    private static readonly Tint face = "#17323B", frame = "#2B4A54", edge = "#FFC42E";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        const float height = Top - Bottom, middle = (Top + Bottom) / 2;
        mesh.Box(new(0, middle, 0.1f), new(HalfWidth * 2, height, 0.1f), face);
        foreach (var (_, x) in Side.Both)
        {
            mesh.Box(new(x * HalfWidth, middle, 0.08f), new(0.05f, height, 0.16f), frame);
            // Fills the gap from -2.2 to -1.85: 0.35 m high, with its centre at -2.025.
            mesh.Box(new(x * (HalfWidth - 0.3f), (Foot + Bottom) / 2, 0.1f), new(0.08f, Bottom - Foot, 0.1f), frame);
        }

        mesh.Box(new(0, Bottom, 0.08f), new(HalfWidth * 2, 0.05f, 0.16f), frame);
        // Holds for what is added after it, so the strip comes last.
        mesh.Glow = 0.4f;
        mesh.Box(new(0, Top, 0.08f), new(HalfWidth * 2, 0.025f, 0.16f), edge);
        return mesh;
    }
}
