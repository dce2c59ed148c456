using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A rim in another colour, so that writing and signs show on every ground. For graphics with one texture.</summary>
public sealed class Outline : MeshEffect
{
    private const int Ways = 8;

    private readonly List<CanvasVertex> shape = [], outlined = [];

    public Color Color { get; init; } = Color.White;

    public float Width { get; init; } = 1.5f;

    protected internal override void Modify(CanvasMesh mesh)
    {
        mesh.ReadTriangles(shape);
        outlined.Clear();
        for (var way = 0; way < Ways; way++)
        {
            var (sin, cos) = MathF.SinCos(way * MathF.Tau / Ways);
            foreach (var vertex in shape)
            {
                // These lie over each other: each has to be clearer than the writing, or the rim stays when that fades.
                var alpha = vertex.Color.A / 255f;
                outlined.Add(vertex with
                {
                    Position = vertex.Position + new Vector3(cos, sin, 0) * Width,
                    Color = (Tint)Color.WithAlpha(Color.A * alpha * alpha * alpha),
                });
            }
        }

        outlined.AddRange(shape);
        mesh.WriteTriangles(outlined);
    }
}
