using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>A fading ribbon behind its object. It is what makes an arrow visible on a television.</summary>
public sealed class Trail : Billboard
{
    private const int Most = 64;

    [NotCopied] private readonly (Vector3 Position, double Seconds)[] path = new (Vector3, double)[Most];
    [NotCopied] private int newest;
    [NotCopied] private int count;

    /// <summary>How long it stays where the object was.</summary>
    public float Seconds { get; set; } = 0.35f;

    public float HalfWidthMeters { get; set; } = 0.04f;

    public Color Color { get; set; } = new(1, 0.99f, 0.92f, 0.9f);

    /// <summary>Off: it fades where it is and grows no further.</summary>
    public bool IsGrowing { get; set; } = true;

    public void Clear() => count = 0;

    public override void Fill(QuadList quads, in Eye eye)
    {
        for (var i = 0; i + 1 < count; i++)
        {
            var (from, to) = (At(i), At(i + 1));
            float near = Freshness(from.Seconds), far = Freshness(to.Seconds);
            if (near <= 0) return;
            quads.AddBand(eye, from.Position, to.Position, HalfWidthMeters * near, HalfWidthMeters * far, QuadShape.Ribbon,
                (Tint)(Color with { A = Color.A * near }), (Tint)(Color with { A = Color.A * far }));
        }
    }

    protected internal override void OnEnabled() => Clear();

    protected internal override void OnAfterFrame()
    {
        if (!IsGrowing || (count > 0 && At(0).Position == Transform.Position)) return;
        newest = (newest + 1) % Most;
        path[newest] = (Transform.Position, Clock.GameSeconds);
        count = Math.Min(count + 1, Most);
    }

    private (Vector3 Position, double Seconds) At(int age) => path[(newest - age + Most) % Most];

    private float Freshness(double since) => Math.Clamp(1 - (float)(Clock.GameSeconds - since) / Seconds, 0, 1);
}
