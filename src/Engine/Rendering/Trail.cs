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

    /// <summary>However fast the object is.</summary>
    public float LongestMeters { get; set; } = float.PositiveInfinity;

    public float HalfWidthMeters { get; set; } = 0.04f;

    public Color Color { get; set; } = new(1, 0.99f, 0.92f, 0.9f);

    /// <summary>Off: it fades where it is and grows no further.</summary>
    public bool IsGrowing { get; set; } = true;

    /// <summary>Begins where the object is now: whatever is very fast is far away by the end of its first frame.</summary>
    public void Begin()
    {
        Clear();
        Grow();
    }

    public void Clear() => count = 0;

    public override void Fill(QuadList quads, in Eye eye)
    {
        var meters = 0f;
        for (var i = 0; i + 1 < count && meters < LongestMeters; i++)
        {
            var (from, to) = (At(i), At(i + 1));
            var length = Vector3.Distance(from.Position, to.Position);
            var shown = MathF.Min(length, LongestMeters - meters);
            var end = length > 0 ? Vector3.Lerp(from.Position, to.Position, shown / length) : to.Position;
            float near = Freshness(from.Seconds, meters), far = Freshness(to.Seconds, meters += shown);
            if (near <= 0) return;
            quads.AddBand(eye, from.Position, end, HalfWidthMeters * near, HalfWidthMeters * far, QuadShape.Ribbon,
                (Tint)(Color with { A = Color.A * near }), (Tint)(Color with { A = Color.A * far }));
        }
    }

    protected internal override void OnEnabled() => Clear();

    protected internal override void OnAfterFrame()
    {
        if (IsGrowing && (count == 0 || At(0).Position != Transform.Position)) Grow();
    }

    private void Grow()
    {
        newest = (newest + 1) % Most;
        path[newest] = (Transform.Position, Clock.GameSeconds);
        count = Math.Min(count + 1, Most);
    }

    private (Vector3 Position, double Seconds) At(int age) => path[(newest - age + Most) % Most];

    private float Freshness(double since, float metersBehind)
        => Math.Clamp(1 - MathF.Max((float)(Clock.GameSeconds - since) / Seconds, metersBehind / LongestMeters), 0, 1);
}
