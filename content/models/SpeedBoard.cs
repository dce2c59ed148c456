using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A dark board on two posts, to write on. Its face looks towards -z and has its middle at the given height.</summary>
public static class SpeedBoard
{
    private const float FrameWidth = 0.05f, Thickness = 0.06f;

    private static readonly Tint face = "#10282B", frame = "#F0C36B";

    public static MeshBuilder Build(Vector2 size, float height)
    {
        var mesh = new MeshBuilder();
        foreach (var (_, side) in Side.Both)
            mesh.Rod(new(side * size.X * 0.36f, -0.2f, 0.06f), new(side * size.X * 0.36f, height + size.Y * 0.4f, 0.06f), 0.05f,
                0.045f, 8, Palette.DarkWood);
        mesh.Box(new(0, height, 0), new(size, Thickness), frame);
        mesh.Box(new(0, height, -0.008f), new(size - new Vector2(FrameWidth * 2), Thickness), face);
        mesh.ShadeFoot(0.4f);
        return mesh;
    }
}
