/*
 * Plants a row of eight reed tufts and makes them rustle around the nest where a duck sits. Hide
 * moves the nest and starts the Call routine, which sets secondsSinceCall to zero at each call;
 * OnFrame turns that time and each tuft's distance from the nest into a shake. Rest stops the
 * routine, and with calling null only the slow sway remains.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace DuckHunter;

/// <summary>
/// The reeds that ducks rise from. Where the next one sits, they rustle and it calls: so one can aim before it is seen.
/// </summary>
public sealed class ReedBed : CanvasPart
{
    private const int Tufts = 8;
    private const float First = -215, Step = 40, Height = 150, Reach = 75;
    private const float MostDegrees = 13, ShakesPerSecond = 7, SecondsBetweenCalls = 1.3f;

    private static readonly Vector2 foot = new(0.5f, 0);

    private readonly Transform[] tufts = new Transform[Tufts];
    private readonly GameObject nest = Paper.Spot(
        "Nest", new RectTransform { AnchorMin = default, AnchorMax = default, SizeDelta = default });
    private Routine? calling; // null: no duck sits here
    private float secondsSinceCall;

    private ReedBed() { }

    public static ReedBed Build()
    {
        var bed = new ReedBed();
        var place = Paper.Spot("ReedBed", RectTransform.Filling(), bed.nest);
        for (var i = 0; i < Tufts; i++)
        {
            // No two of them alike.
            var height = Height - 14 * (i * 3 % 4);
            // Heights run 150, 108, 122, 136 and then repeat, while the feet stand from -215 to
            // 65. The foot serves as pivot, so a tuft bends from the ground.
            var tuft = Paper.Piece($"reeds-{1 + i % 2}", height * 0.64f, height, new(First + i * Step, 64), foot, foot);
            tuft.Transform.SetParent(place.Transform, keepWorldPose: false);
            bed.tufts[i] = tuft.Transform;
        }

        return place.Add(bed);
    }

    /// <param name="x">from the left edge</param>
    public void Hide(float x)
    {
        ((RectTransform)nest.Transform).AnchoredPosition = new(x, 170);
        // Without this stop, two routines would call at once and share one timer.
        calling?.Stop();
        calling = Start(Call());
    }

    /// <summary>The duck has left its nest.</summary>
    public void Rest()
    {
        calling?.Stop();
        calling = null;
    }

    protected override void OnFrame()
    {
        secondsSinceCall += Clock.FrameSeconds;
        var time = (float)(Clock.GameSeconds % 3600) * MathF.Tau;
        // A call starts at 13 degrees; after 1.3 seconds about 0.7 are left, and the next call
        // begins.
        var strength = calling is null ? 0 : MostDegrees * MathF.Exp(-2.2f * secondsSinceCall);
        // Nest and tufts have different anchors, so their local positions under the shared parent
        // are compared.
        var x = nest.Transform.LocalPosition.X;
        for (var i = 0; i < Tufts; i++)
        {
            // One at the nest, zero from 75 units on: a tuft 30 units away shakes with 0.6 of the
            // strength.
            var nearness = MathF.Max(0, 1 - MathF.Abs(tufts[i].LocalPosition.X - x) / Reach);
            var shake = strength * nearness * MathF.Sin(time * ShakesPerSecond + i * 2);
            tufts[i].LocalEuler = new Vector3(0, 0, 2 * MathF.Sin(time / 3.4f - i * 0.2f) + shake);
        }
    }

    private IEnumerator<Wait> Call()
    {
        while (true)
        {
            secondsSinceCall = 0;
            AudioManager.PlayHiddenDuck(nest);
            Droplets.Pluck(nest.Transform.Position.XY(), "#F4E9CF", 3);
            yield return Wait.Seconds(SecondsBetweenCalls);
        }
    }
}
