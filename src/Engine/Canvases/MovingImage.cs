/*
 * Draws each moving part as one textured quad, placed and faded by its pose. Setting Seconds works
 * out the poses, and Fill turns them into vertices, so both rely on poses and the drawing's parts
 * having the same order.
 */
using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// The parts of a <see cref="MovingDrawing"/> at one moment, over an <see cref="Image"/> that covers the same place.
/// </summary>
public sealed class MovingImage : Graphic
{
    private readonly MovingDrawing drawing;
    private readonly MovingPose[] poses;
    private float seconds;

    public MovingImage(MovingDrawing drawing)
    {
        this.drawing = drawing;
        poses = [.. drawing.Parts.Select(static part => part.At(0))];
    }

    /// <summary>Since it began to move.</summary>
    public float Seconds
    {
        get => seconds;
        set
        {
            seconds = value;
            for (var i = 0; i < poses.Length; i++) Set(ref poses[i], drawing.Parts[i].At(seconds));
        }
    }

    internal override bool SnapsToPixels => true;

    protected override void Fill(CanvasMesh mesh)
    {
        var whole = Image.Covering(Rect.Rect, drawing.Ground);
        // Canvas units for each unit of the drawing, along both axes.
        var scale = whole.Size / drawing.Size;
        for (var i = 0; i < poses.Length; i++)
        {
            if (poses[i].Alpha <= 0) continue;
            var (picture, place) = (drawing.Parts[i].Picture, drawing.Parts[i].Place);
            // The size asked for is that of the part at rest; its pose only moves the corners.
            var slot = picture.Show(Stage.Canvases.Atlas, place.Size * scale, PixelsPerUnit, isAlone: false);
            var (color, uv) = (Color.WithAlpha(Color.A * poses[i].Alpha), slot.Uv);
            mesh.Texture = slot.Texture;
            Add(new Vector2(place.Min.X, place.Max.Y), uv.Min);
            Add(place.Min, new Vector2(uv.Min.X, uv.Max.Y));
            Add(new Vector2(place.Max.X, place.Min.Y), uv.Max);
            Add(place.Max, new Vector2(uv.Max.X, uv.Min.Y));
            mesh.AddQuad();

            // The drawing counts from its upper left corner.
            void Add(Vector2 corner, Vector2 share)
            {
                // The pose counts in units of the drawing, so it has to come before the scale. At
                // a scale of 2, a point 10 below the drawing's top ends up 20 below the top of the
                // covered place.
                var at = Vector2.Transform(corner, poses[i].Place) * scale;
                mesh.AddVertex(new Vector2(whole.Min.X + at.X, whole.Max.Y - at.Y), color, share);
            }
        }
    }
}
