using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// The ground from under the player's feet to the horizon: rings whose spacing grows with distance, so detail lies where it is
/// seen. It comes in sectors, and each of them in pieces, of which most are out of sight.
/// </summary>
internal static class Land
{
    private const int Sectors = 12, Columns = 16;
    private const float Width = 360f / Sectors;

    // The rings at which pieces end. The box around a whole sector would reach into nearly every picture.
    private static readonly int[] ends = [0, 16, 36, 55, 74];

    public static void AddTo(Scenery place, Material material, Func<float, float, float> height, Func<float, float, Tint> color)
    {
        for (var sector = 0; sector < Sectors; sector++)
            for (var piece = 1; piece < ends.Length; piece++)
            {
                var (yaw, from, to) = (sector * Width, ends[piece - 1], ends[piece]);
                place.Add("Land", () => Part(from, to, yaw, height, color), material,
                    yaw: yaw, castsShadow: false, isUndermost: true);
            }
    }

    /// <summary>A part of the rings around the direction of its yaw, which stands as +z in the mesh.</summary>
    private static MeshBuilder Part(
        int fromRing, int toRing, float yaw, Func<float, float, float> height, Func<float, float, Tint> color)
    {
        var mesh = new MeshBuilder();
        var turned = Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw));
        for (var ring = fromRing; ring <= toRing; ring++)
            for (var column = 0; column <= Columns; column++)
            {
                var radius = 0.6f * (MathF.Pow(1.0925f, ring) - 1) + ring * 0.30f;
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians((column / (float)Columns - 0.5f) * Width));
                var local = new Vector3(radius * sin, 0, radius * cos);
                var world = Vector3.Transform(local, turned);
                var (x, z) = (world.X, world.Z);
                var step = MathF.Max(0.3f, radius * 0.03f);
                var slope = new Vector3(
                    height(x - step, z) - height(x + step, z), 2 * step, height(x, z - step) - height(x, z + step));
                var normal = Vector3.Normalize(Vector3.Transform(slope, Matrix4x4.Transpose(turned)));
                mesh.Add(local with { Y = height(x, z) }, normal, color(x, z));
            }
        for (var ring = 0; ring < toRing - fromRing; ring++)
            mesh.Band(ring * (Columns + 1), (ring + 1) * (Columns + 1), Columns + 1, isRound: false);
        return mesh;
    }
}
