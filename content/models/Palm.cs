/*
 * Builds the trunk along a curved path, then hangs leaves and nuts on the last point of that path,
 * so a change to the curve takes the whole crown along.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A coconut palm that leans to its right, 6 m high.</summary>
public static class Palm
{
    private const int Leaves = 11;

    private static readonly Tint bark = "#A97B4C", ring = "#8A5F38", leaf = "#3FA24A", tip = "#A8D653", nut = "#6B4426";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        var path = new Vector3[9];
        for (var i = 0; i < path.Length; i++)
        {
            var t = i / (path.Length - 1f);
            // The square makes the lean grow with height: halfway up it is 0.375, at the top 1.5.
            path[i] = new(1.5f * t * t, 5.4f * t, 0);
        }
        mesh.Tube(path, t => new(0.24f - 0.11f * t), 8, (t, _) => (int)(t * 8) % 2 == 0 ? bark : ring, Vector3.UnitZ);

        var crown = path[^1];
        for (var i = 0; i < Leaves; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Leaves);
            // Leaves alternate between high and low; as 11 is odd, the first and the last, which
            // are neighbours, are both high.
            var up = i % 2 == 0 ? 0.9f : 0.2f;
            mesh.Leaf(crown, crown + new Vector3(cos * 2.7f, up, sin * 2.7f), new(0, 1, 0), 0.85f, t => Tint.Mix(leaf, tip, t),
                segments: 6, droop: 1.5f);
        }
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            // At 0.22 from the axis and 0.17 thick, the nuts sink into the trunk's 0.13.
            mesh.Ball(crown + new Vector3(cos * 0.22f, -0.16f, sin * 0.22f), new(0.17f), nut, 6, 8);
        }
        return mesh;
    }
}
