using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A soft light at the place of its object: a lamp, eyes in the dark.</summary>
public sealed class Glint : Billboard
{
    public float SizeMeters { get; set; } = 0.2f;
    public Color Color { get; set; } = new(1, 0.75f, 0.35f, 0.35f);

    public override void Fill(QuadList quads, in Eye eye)
    {
        // A little towards the eye, so that what shines does not hide its own light.
        var towards = Vector3.Normalize(eye.Position - Transform.Position) * SizeMeters;
        quads.Add(eye, Transform.Position + towards, SizeMeters, 0, QuadShape.Puff, (Tint)Color);
    }
}
