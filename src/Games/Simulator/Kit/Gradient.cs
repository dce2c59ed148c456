using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Paints what is on its object from one colour to another, whatever colours it had.</summary>
public sealed class Gradient : MeshEffect
{
    public Dir dir { get; init; } = Dir.Vertical;

    /// <summary>At the far end: above, or on the right.</summary>
    public Tint color1 { get; init; } = new(255, 255, 255);

    /// <summary>Where it begins: below, or on the left.</summary>
    public Tint color2 { get; init; } = new(255, 255, 255);

    /// <summary>How much of the way to the far colour is left out.</summary>
    public float range { get; init; }

    public bool isFlip { get; init; }

    protected override void Modify(CanvasMesh mesh)
    {
        var (least, most) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (ref var vertex in mesh.Vertices)
            (least, most) = (MathF.Min(least, Along(vertex)), MathF.Max(most, Along(vertex)));
        if (most <= least) return;
        foreach (ref var vertex in mesh.Vertices)
        {
            var share = (Along(vertex) - least) / (most - least) * (1 - range);
            vertex.Color = Between(Math.Clamp(isFlip ? 1 - share : share, 0, 1));
        }
    }

    private float Along(in CanvasVertex vertex) => dir == Dir.Horizontal ? vertex.Position.X : vertex.Position.Y;

    private Tint Between(float share)
    {
        return new Tint(
            Mixed(color2.R, color1.R), Mixed(color2.G, color1.G), Mixed(color2.B, color1.B), Mixed(color2.A, color1.A));

        byte Mixed(byte from, byte to) => (byte)(from + share * (to - from));
    }
}
