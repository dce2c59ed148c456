using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The scenery of a training street: fronts of houses that are held up from behind, and crates to hide behind.</summary>
public static class Plywood
{
    /// <summary>Of a front, between which figures show themselves.</summary>
    public const float WindowHeight = 1.75f, WindowSide = 0.80f;

    private static readonly Tint ply = "#D9B07A", edge = "#A97C4A", frame = "#F4EBD8", number = "#FFFFFF";

    /// <summary>3.2 m wide and 3.2 m high, with two open windows and a door between them; it looks along -z.</summary>
    public static MeshBuilder Front(Tint paint)
    {
        var mesh = new MeshBuilder();
        const float half = 1.6f, top = 3.0f, thick = 0.07f, sill = WindowHeight - 0.45f, lintel = WindowHeight + 0.45f;
        // Boards round what is open.
        Board(-half, half, lintel, top, ply);
        foreach (var (_, x) in Side.Both)
        {
            Board(x * (WindowSide + 0.40f), x * half, 0, lintel, ply);
            Board(x * (WindowSide - 0.40f), x * 0.36f, 0, lintel, ply);
            Board(x * (WindowSide - 0.40f), x * (WindowSide + 0.40f), 0, sill, ply);
            Board(x * half, x * 0.36f, 0.10f, 0.42f, paint, 0.012f);
            mesh.Box(new(x * WindowSide, sill, -0.07f), new(0.92f, 0.07f, 0.16f), frame);
            mesh.Box(new(x * WindowSide, lintel + 0.02f, -0.05f), new(0.92f, 0.06f, 0.05f), frame);
            // What holds it up.
            mesh.Rod(new(x * 1.2f, 2.3f, thick), new(x * 1.2f, 0, 1.1f), 0.035f, 0.035f, 4, edge);
            mesh.Box(new(x * 1.2f, 0.06f, 1.1f), new(0.34f, 0.12f, 0.24f), "#7C8790");
        }
        mesh.Box(new(0, top + 0.05f, -0.05f), new(half * 2 + 0.2f, 0.14f, 0.24f), paint);
        mesh.Box(new(0, top + 0.14f, -0.03f), new(half * 2 + 0.04f, 0.05f, 0.18f), edge);
        mesh.ShadeFoot(0.5f, 0.35f);
        return mesh;

        void Board(float left, float right, float low, float high, Tint color, float before = 0) =>
            mesh.Box(new((left + right) / 2, (low + high) / 2, -before), new(MathF.Abs(right - left), high - low, thick), color);
    }

    /// <summary>A metre high, of boards with a frame round each side.</summary>
    public static MeshBuilder Crate()
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < 5; i++)
            mesh.Box(new(0, 0.1f + i * 0.2f, 0), new(0.94f, 0.188f, 0.94f), ply.Lit(0.94f + i * 37 % 5 * 0.03f));
        foreach (var (_, x) in Side.Both)
            foreach (var (_, z) in Side.Both)
            {
                mesh.Box(new(x * 0.45f, 0.5f, z * 0.45f), new(0.12f, 1, 0.12f), edge);
                mesh.Box(new(0, z > 0 ? 0.94f : 0.06f, x * 0.455f), new(0.80f, 0.12f, 0.11f), edge);
                mesh.Box(new(x * 0.455f, z > 0 ? 0.94f : 0.06f, 0), new(0.11f, 0.12f, 0.80f), edge);
            }
        mesh.Ring(new(0, 0.5f, -0.4715f), -Vector3.UnitZ, Vector3.UnitX, 0.12f, 0.17f, 24, number);
        mesh.ShadeFoot(0.4f, 0.35f);
        return mesh;
    }
}
