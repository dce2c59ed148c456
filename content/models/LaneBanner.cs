using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A tall forked cloth on a white pole: seen where the target beside it is small. It looks towards -z.</summary>
public static class LaneBanner
{
    /// <summary>Where the cloth hangs. From near, it ends below the score.</summary>
    public const float Top = 2.3f;

    private const float PoleAboveCloth = 0.1f, HalfWidth = 0.17f, Length = 1.15f, Tips = 0.25f;
    private const int Folds = 8;

    private static readonly Tint cloth = "#E23B3B", hem = "#FFD51F";

    public static MeshBuilder BuildPole() => Bunting.Pole(Top + PoleAboveCloth);

    /// <summary>Hangs from its origin.</summary>
    public static MeshBuilder BuildCloth()
    {
        var mesh = new MeshBuilder();
        mesh.Rod(new(-HalfWidth, 0, -0.07f), new(HalfWidth, 0, -0.07f), 0.02f, 0.02f, 6, Palette.Wood);
        mesh.Thin = 0.5f;
        foreach (var (_, face) in Side.Both)
        {
            var normal = new Vector3(0, 0, face);
            for (var i = 0; i <= Folds; i++)
            {
                var (y, fold) = (-Length * i / Folds, MathF.Sin(i * 1.9f));
                var color = (i < 2 ? hem : cloth).Lit(0.92f + 0.08f * fold);
                var at = mesh.Add(new(-HalfWidth, y, -0.08f + 0.03f * fold), normal, color);
                mesh.Add(new(HalfWidth, y, -0.08f + 0.03f * fold), normal, color);
                if (i > 0) mesh.Quad(at - 2, at - 1, at + 1, at);
            }

            foreach (var (_, side) in Side.Both)
            {
                const float end = -Length;
                mesh.Triangle(
                    mesh.Add(new(0, end, -0.08f), normal, cloth), mesh.Add(new(side * HalfWidth, end, -0.08f), normal, cloth),
                    mesh.Add(new(side * HalfWidth, end - Tips, -0.08f), normal, hem));
            }
        }

        return mesh;
    }
}
