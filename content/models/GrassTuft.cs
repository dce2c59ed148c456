using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A tuft has the ground's normal and, at its foot, the ground's colour: so it melts into the meadow instead of standing there
/// like spikes.
/// </summary>
public static class GrassTuft
{
    public static MeshBuilder Build(int blades, float height, float width, int seed, Season season)
    {
        var mesh = new MeshBuilder { Thin = 0.4f };
        var foot = season.GrassFoot.WithAlpha(200);
        var dice = new Random(seed);
        for (var i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.NextSingle()) * MathF.Tau / blades);
            float reach = 0.04f + dice.NextSingle() * 0.16f, tall = height * (0.5f + 0.65f * dice.NextSingle()),
                lean = 0.15f + 0.45f * dice.NextSingle();
            var (across, ahead) = (MathF.Cos((dice.NextSingle() - 0.5f) * 1.4f), MathF.Sin((dice.NextSingle() - 0.5f) * 1.4f));
            Vector3 root = new(sin * reach, -0.04f, cos * reach), side = new Vector3(across, 0, ahead) * width;
            var tip = root + new Vector3(sin * lean, 1, cos * lean) * tall;
            var normal = new Vector3(sin * 0.2f, 1, cos * 0.2f);
            // Blades face the player, who never walks behind them.
            mesh.Face(mesh.Add(root - side, normal, foot), mesh.Add(root + side, normal, foot),
                mesh.Add(tip, normal, season.GrassTips.At(dice.NextSingle()), 1), -Vector3.UnitZ);
        }
        return mesh;
    }
}
