using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Look;

/// <summary>
/// What a card, a button or a field is made of: a rounded face with its shadow, its frame and the ring of the aim, in one mesh.
/// </summary>
public sealed class Plate : Graphic
{
    // From inside out: a white gap, the gold ring and a line of ink, so the aim shows on every ground.
    private const float GapUnits = 3, RingUnits = 6, RimUnits = 3;

    // Each reaches a little under the next, or the ground would shimmer through between them.
    private const float OverlapUnits = 0.75f;

    private float radius, frameWidth, aim;
    private Color frame, shadow;
    private bool isHigh;

    /// <summary>Half its height or more makes a pill or a disc.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>0: no frame</summary>
    public float FrameWidth { get => frameWidth; set => Set(ref frameWidth, value); }

    public Color Frame { get => frame; set => Set(ref frame, value); }

    /// <summary>Clear: it throws none.</summary>
    public Color Shadow { get => shadow; set => Set(ref shadow, value); }

    /// <summary>Whether it floats higher above its ground: dialogs, toasts, the chosen card.</summary>
    public bool IsHigh { get => isHigh; set => Set(ref isHigh, value); }

    /// <summary>How much of the ring of the aim is to be seen, from 0 to 1.</summary>
    public float Aim { get => aim; set => Set(ref aim, value); }

    protected override void Fill(CanvasMesh mesh)
    {
        var rect = Rect.Rect;
        if (rect.Width <= 0 || rect.Height <= 0) return;

        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        if (shadow.A > 0)
        {
            var (drop, blur) = isHigh ? (16f, 40f) : (8f, 24f);
            mesh.AddRounded(rect with { Y = rect.Y - drop }, radius, white.Uv, shadow, shadow, PixelsPerUnit, blur * 1.6f);
        }

        if (aim > 0)
        {
            AddRing(GapUnits + RingUnits, RimUnits, Theme.Day.Ink);
            AddRing(GapUnits, RingUnits, Theme.Gold);
            AddRing(0, GapUnits, Color.White);
        }

        // Below a frame the face ends in its middle, so that it doesn't shimmer through at the outer edge.
        var hidden = frameWidth / 2;
        if (Color.A > 0)
            mesh.AddRounded(rect.Inset(hidden), MathF.Max(0, CornerRadius(rect) - hidden), white.Uv, Color, Color, PixelsPerUnit);
        if (frameWidth > 0) mesh.AddFrame(rect, radius, frameWidth, white.Uv, frame, frame, PixelsPerUnit);

        // Rings and no discs: what has no face of its own keeps its ground.
        void AddRing(float distance, float width, Color color)
        {
            color = color.WithAlpha(aim);
            var outer = distance + width;
            mesh.AddFrame(
                rect.Inset(-outer), CornerRadius(rect) + outer, width + OverlapUnits, white.Uv, color, color, PixelsPerUnit);
        }
    }

    private float CornerRadius(Rect rect) => MathF.Min(radius, MathF.Min(rect.Width, rect.Height) / 2);
}
