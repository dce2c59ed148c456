using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A soft light at the place of its object: a lamp, eyes in the dark.</summary>
public sealed class Glint : Billboard
{
    private const float NearSizes = 3; // from here on it fades before an eye that comes nearer

    public float SizeMeters { get; set; } = 0.2f;
    public Color Color { get; set; } = new(1, 0.75f, 0.35f, 0.35f);

    public override void Fill(QuadList quads, in Eye eye)
    {
        var way = eye.Position - Transform.Position;
        var sizes = way.Length() / SizeMeters;
        // An eye that flies through it would have a veil over all it sees, and a picture later none.
        var share = Math.Clamp((sizes - 1) / (NearSizes - 1), 0, 1);
        if (share <= 0) return;
        // A little towards the eye, so that what shines does not hide its own light.
        quads.Add(eye, Transform.Position + way / sizes, SizeMeters, 0, QuadShape.Puff, (Tint)Color.WithAlpha(Color.A * share));
    }
}
