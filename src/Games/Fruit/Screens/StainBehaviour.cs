/*
 * Builds one stain from a splash, a shine and five streams with a drop at each end, then animates
 * it by its age alone. OnCreated makes the parts, and Show sets size, streams and drops anew for
 * the current age. A fading stain destroys itself after two seconds, while a staying one stops
 * changing once its streams have run out.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Juice that has hit the screen: it spreads, and runs down.</summary>
public sealed class StainBehaviour : Component
{
    private const float StainLifetime = 2, SpreadSeconds = 0.16f, RunSeconds = 1.7f, DropShare = 1.5f;

    // Where juice leaves the splash, how broad it is, and how far it gets.
    private static readonly (float X, float Y, float Width, float Units)[] runs =
        [(-112, -20, 17, 150), (-52, -88, 26, 270), (14, -110, 19, 170), (62, -92, 30, 330), (112, -50, 15, 160)];

    private readonly RectTransform[] streams = new RectTransform[runs.Length], drops = new RectTransform[runs.Length];
    /// <summary>
    /// Fades all parts together, so that overlapping ones don't need their own alpha.
    /// </summary>
    private readonly CanvasGroup group = new() { TakesHits = false };
    private float lifetime;

    public required Color Juice { get; init; }

    /// <summary>Against the usual size.</summary>
    public required float Size { get; init; }

    /// <summary>Until somebody wipes it off; else it fades.</summary>
    public required bool Stays { get; init; }

    protected override void OnCreated()
    {
        GameObject.Add(group);
        for (var i = 0; i < runs.Length; i++)
        {
            var (x, y, width, _) = runs[i];
            streams[i] = RectTransform.Standing(Alignment.MiddleCenter, width, width, x, y);
            // Hung by its upper edge, a stream that gets longer grows downward only.
            streams[i].Pivot = new Vector2(0.5f, 1);
            drops[i] = RectTransform.Standing(Alignment.MiddleCenter, width * DropShare, width * DropShare, x);
            Hang("Stream", streams[i], new Box { Radius = width / 2, Color = Juice, IsHitTarget = false });
            Hang("Drop", drops[i], new Box
            {
                Radius = width * DropShare / 2, Color = Juice, ColorBelow = Color.Lerp(Juice, Color.Black, 0.2f),
                IsHitTarget = false,
            });
        }

        // Added after the streams, so that it covers their upper ends.
        Hang("Splash", RectTransform.Filling(),
            new Image { Sprite = Stage.Resources.Sprite("art/stain"), Color = Juice, IsHitTarget = false });
        Hang("Shine", RectTransform.Filling(),
            new Image { Sprite = Stage.Resources.Sprite("art/stain-shine"), IsHitTarget = false });
        // Sets the small first size at once, before any frame has run.
        Show();
    }

    protected override void OnFrame()
    {
        // By then size and streams have reached their end, so there is nothing left to move.
        if (Stays && lifetime > RunSeconds) return;
        lifetime += Clock.FrameSeconds;
        if (lifetime > StainLifetime && !Stays) GameObject.Destroy();
        else Show();
    }

    private void Show()
    {
        if (!Stays) group.Alpha = (StainLifetime - lifetime) / StainLifetime;
        var spread = MathF.Min(lifetime / SpreadSeconds, 1);
        // Starts at half size, passes full size after 0.08 seconds, swells to about 1.05 and
        // settles at 1 after 0.16.
        Transform.LocalScale = new Vector3(Size * (0.5f + 0.5f * spread + 0.25f * MathF.Sin(spread * MathF.PI)));
        for (var i = 0; i < runs.Length; i++)
        {
            var (x, y, width, units) = runs[i];
            var run = units * Ease.InOutSine(Math.Clamp(lifetime / RunSeconds, 0, 1));
            streams[i].SizeDelta = new Vector2(width, width + run);
            // Keeps the drop centred in the stream's round end. The third run, fully out, puts it
            // at -110 - 170 - 9.5 = -289.5.
            drops[i].AnchoredPosition = new Vector2(x, y - run - width / 2);
        }
    }

    private void Hang(string name, RectTransform place, Graphic graphic)
        => new GameObject(name, place) { With = [graphic] }.Transform.SetParent(Transform, keepWorldPose: false);
}
