/*
 * Fades the picture's edges in and out and pulses them with a heartbeat. OnFrame moves strength
 * towards 1 while IsFelt is set and towards 0 otherwise, half a second for the full way. While
 * some strength is left it also times the beats, each of which plays a sound and raises Beats.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>A round hangs on one duck: a heart beats, and the edges of the picture close in with it.</summary>
public sealed class Suspense : CanvasPart
{
    private const float SecondsBetweenBeats = 0.9f, SecondsToCome = 0.5f;

    private readonly Image edges;
    private float strength, secondsSinceBeat;

    private Suspense(Image edges) => this.edges = edges;

    public event Action? Beats;

    public bool IsFelt { get; set; }

    public static Suspense Build()
    {
        var piece = Paper.Piece("suspense", RectTransform.Filling());
        return piece.Add(new Suspense(piece.Need<Image>()));
    }

    protected override void OnCreated() => edges.Enabled = false;

    protected override void OnFrame()
    {
        var step = Clock.FrameSeconds / SecondsToCome;
        strength = Math.Clamp(strength + (IsFelt ? step : -step), 0, 1);
        edges.Enabled = strength > 0;
        if (!edges.Enabled) return;
        secondsSinceBeat += Clock.FrameSeconds;
        // While the edges fade out, no new beat starts.
        if (IsFelt && secondsSinceBeat >= SecondsBetweenBeats)
        {
            secondsSinceBeat = 0;
            AudioManager.PlayHeart(GameObject);
            Beats.Tell();
        }

        // Full on the beat, then down towards 0.55 of strength.
        edges.Shade = Color.White.WithAlpha(strength * (0.55f + 0.45f * MathF.Exp(-4 * secondsSinceBeat)));
    }
}
