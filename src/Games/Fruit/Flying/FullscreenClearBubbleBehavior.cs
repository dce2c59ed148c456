/*
 * A sphere that grows by 120 metres a second from where it was placed, and passes its hits on to
 * the fruits themselves. OnFrame ages it and looks for fruits within reach, while Fill draws it as
 * rings. It is seen for 0.9 s but goes on hitting until it is destroyed after 2 s.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Grows out of a rainbow apple, and hits every fruit that it reaches.</summary>
public sealed class FullscreenClearBubbleBehavior : Billboard
{
    private const float SpreadSpeed = 120, Lifetime = 2, SeenSeconds = 0.9f, ShownMeters = 6;

    private static readonly Color[] rings = ["#FF4B4B", "#FFD93C", "#5BD06B", "#38B6FF", "#9B5BE8"];

    /// <summary>
    /// A fruit that survives its hit stays inside the bubble, and would be hit again with each
    /// frame.
    /// </summary>
    private readonly HashSet<FruitBehavior> touched = [];
    private float Age;

    public required FruitField Field { private get; init; }

    private float Radius => SpreadSpeed * Age;

    public override void Fill(QuadList quads, in Eye eye)
    {
        var alpha = 1 - Age / SeenSeconds;
        if (alpha <= 0) return;
        // As large as seen from here, but so near that the sea doesn't cut it.
        var way = Transform.Position - eye.Position;
        // Distance and radius shrink alike, which keeps the apparent size: a radius of 60 at 120
        // metres becomes 3 at 6.
        var share = ShownMeters / way.Length();
        for (var i = 0; i < rings.Length; i++)
            quads.Add(eye, eye.Position + way * share, Radius * share * (1 - i * 0.05f), 0, QuadShape.Ring,
                (Tint)rings[i].WithAlpha(alpha));
    }

    protected override void OnFrame()
    {
        Age += Clock.FrameSeconds;
        if (Age >= Lifetime)
        {
            GameObject.Destroy();
            return;
        }

        var fruits = Field.Fruits;
        // Backwards, because a hit may take the fruit out of the list.
        for (var i = fruits.Count - 1; i >= 0; i--)
        {
            var fruit = fruits[i];
            var place = fruit.Transform.Position;
            // Add comes last, so that a fruit is marked only once it is reached.
            if (Vector3.Distance(place, Transform.Position) <= Radius + fruit.Radius && touched.Add(fruit))
                fruit.OnHitCollision(place, shootObj: null);
        }
    }
}
