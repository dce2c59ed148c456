using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Widgets.Effects;

/// <summary>Tints a graphic from one colour to another across its rectangle.</summary>
public sealed class Gradient1 : MeshEffect
{
    public Color Color1 { get; set; } = Color.White;

    public Color Color2 { get; set; } = Color.White;

    /// <summary>Where the first colour is, against the clock: -90 on the left, 0 at the top, 90 on the right.</summary>
    public float Angle { get; set; } = -90;

    protected override void Modify(CanvasMesh mesh)
    {
        var rect = Rect.Rect;
        var (sin, cos) = MathF.SinCos(Angle * (MathF.PI / 180));
        foreach (ref var vertex in mesh.Vertices)
        {
            var share = (new Vector2(vertex.Position.X, vertex.Position.Y) - rect.Min) / rect.Size - new Vector2(0.5f);
            var color = Color.Lerp(Color2, Color1, sin * share.X + cos * share.Y + 0.5f);
            vertex.Color = (Tint)Color.FromVector(color.ToVector() * ((Color)vertex.Color).ToVector());
        }
    }
}
