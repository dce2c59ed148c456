using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Shining threads from the middle to where balls may come, and from each of those places to the next.</summary>
internal sealed class SpiderWeb : Billboard
{
    private const float HalfWidth = 0.022f, BehindBalls = 0.55f;

    private static readonly Tint thread = "#9BF0F2B0", rim = "#9BF0F260";

    private readonly List<Vector3> places = [];

    /// <param name="left">the places on the left, from the highest down</param>
    public void Span(IReadOnlyList<Vector2> left, float depth)
    {
        places.Clear();
        // Farther behind, it has to be larger, or balls would seem to hang beside it.
        var size = (depth + BehindBalls) / depth;
        for (var i = 0; i < left.Count; i++) places.Add(new Vector3(left[i], depth) * size);
        for (var i = left.Count - 1; i >= 0; i--) places.Add(new Vector3(-left[i].X, left[i].Y, depth) * size);
    }

    public override void Fill(QuadList quads, in Eye eye)
    {
        if (places.Count == 0) return;
        var middle = new Vector3(0, 0, places[0].Z);
        for (var i = 0; i < places.Count; i++)
        {
            var (place, next) = (places[i], places[(i + 1) % places.Count]);
            quads.AddBand(eye, middle, place, HalfWidth, HalfWidth, QuadShape.Plain, thread, thread);
            for (var share = 0.4f; share <= 1; share += 0.3f)
                quads.AddBand(eye, Vector3.Lerp(middle, place, share), Vector3.Lerp(middle, next, share), HalfWidth, HalfWidth,
                    QuadShape.Plain, rim, rim);
        }
    }
}
