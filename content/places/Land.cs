using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// The ground from under the player's feet to the horizon: rings whose spacing grows with distance, so detail lies where it is
/// seen. It comes in sectors, of which most are out of sight.
/// </summary>
internal static class Land
{
    public const int Sectors = 12;

    private const int Rings = 74, Columns = 16;

    public static MeshBuilder Sector(int sector, Func<float, float, float> height, Func<float, float, Vector3, Tint> color)
    {
        var mesh = new MeshBuilder();
        for (var ring = 0; ring <= Rings; ring++)
            for (var column = 0; column <= Columns; column++)
            {
                var radius = 0.6f * (MathF.Pow(1.0925f, ring) - 1) + ring * 0.30f;
                var (sin, cos) = MathF.SinCos((sector + column / (float)Columns) * MathF.Tau / Sectors);
                float x = radius * sin, z = radius * cos, step = MathF.Max(0.3f, radius * 0.03f);
                var normal = Vector3.Normalize(new(height(x - step, z) - height(x + step, z), 2 * step,
                    height(x, z - step) - height(x, z + step)));
                mesh.Add(new(x, height(x, z), z), normal, color(x, z, normal));
            }
        for (var ring = 0; ring < Rings; ring++)
            mesh.Band(ring * (Columns + 1), (ring + 1) * (Columns + 1), Columns + 1, isRound: false);
        return mesh;
    }
}
