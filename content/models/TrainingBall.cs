/*
 * Builds the ball and the hoop round it as two meshes, both centred on the origin. The ball is
 * made in rows from the front point to the back, one coloured zone after another; the hoop is a
 * thin tube bent into a circle.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A ball to shoot at, with rings round the point that looks along -z. In its hoop it is a metre wide.</summary>
public static class TrainingBall
{
    public const float Radius = 0.45f;

    private const int Sides = 26;
    /// <summary>
    /// Together 0.5, hence the metre; the inside at 0.468 clears the ball by 1.8 cm.
    /// </summary>
    private const float HoopRadius = 0.484f, HoopThickness = 0.016f;

    private static readonly Tint steel = "#E4EAEE", ring = "#FFFFFF", groove = "#B4B4B4";

    // Degrees from the point in front to where each ring ends.
    private static readonly (float End, Tint Color)[] rings =
        [(14, ring), (19, groove), (38, ring), (43, groove), (180, ring)];

    /// <summary>White: its material gives it the colour.</summary>
    public static MeshBuilder Ball()
    {
        var mesh = new MeshBuilder { Gloss = 0.75f, Glow = 0.11f };
        var from = 0f;
        foreach (var (end, color) in rings)
        {
            // About 13 degrees a row, but at least one: the 5 degrees of a groove round to 0, the
            // last 137 give 11.
            var rows = Math.Max(1, (int)MathF.Round((end - from) / 13));
            // Each zone starts with a row of its own at the angle where the last one ended, so
            // colours meet in a sharp line.
            var first = mesh.Vertices.Count;
            for (var row = 0; row <= rows; row++) AddRow(mesh, float.Lerp(from, end, row / (float)rows), color);
            for (var row = 0; row < rows; row++) mesh.Band(first + row * Sides, first + (row + 1) * Sides, Sides, isRound: true);
            from = end;
        }

        return mesh;
    }

    public static MeshBuilder Hoop()
    {
        var mesh = new MeshBuilder { Gloss = 0.9f, Glow = 0.02f };
        // 32 parts: the last point repeats the first to close the circle.
        var circle = new Vector3[33];
        for (var i = 0; i < circle.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (circle.Length - 1));
            circle[i] = new Vector3(sin, cos, 0) * HoopRadius;
        }

        mesh.Tube(circle, static _ => new(HoopThickness), 6, static (_, _) => steel, Vector3.UnitZ, hasCaps: false);
        return mesh;
    }

    private static void AddRow(MeshBuilder mesh, float degrees, Tint color)
    {
        var (aside, ahead) = MathF.SinCos(float.DegreesToRadians(degrees));
        for (var s = 0; s < Sides; s++)
        {
            var (sin, cos) = MathF.SinCos(s * MathF.Tau / Sides);
            // At 0 degrees the whole row falls on (0, 0, -1), at 180 on (0, 0, 1), which closes
            // the ball.
            var way = new Vector3(cos * aside, sin * aside, -ahead);
            mesh.Add(way * Radius, way, color);
        }
    }
}
