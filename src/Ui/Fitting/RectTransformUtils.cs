using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Fitting;

/// <summary>Between the units of a canvas and the pixels of the screen.</summary>
public static class RectTransformUtils
{
    public static void MakeRectTransformFullScreen(RectTransform rectTransform)
    {
        (rectTransform.AnchorMin, rectTransform.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rectTransform.OffsetMin, rectTransform.OffsetMax) = (Vector2.Zero, Vector2.Zero);
    }

    public static Vector3 CanvasV3ToScreenV3(Vector3 vector3, RectTransform rectTransform)
        => vector3 * PixelsPerUnit(rectTransform);

    public static Vector3 ScreenV3ToCanvasV3(Vector3 vector3, RectTransform rectTransform)
        => vector3 / PixelsPerUnit(rectTransform);

    /// <summary>
    /// Where in the world a point of the rectangle lies; for canvases over the screen, whose world is its pixels.
    /// </summary>
    public static Vector3 GetPositionByPivot(RectTransform rectTransform, Vector2 pivot)
        => rectTransform.Position
            + CanvasV3ToScreenV3(new Vector3(rectTransform.Size * (pivot - rectTransform.Pivot), 0), rectTransform);

    /// <summary>Grows or shrinks about the pivot.</summary>
    public static void SetRectTransformSize(RectTransform trans, Vector2 newSize)
    {
        var change = newSize - trans.Size;
        trans.OffsetMin -= change * trans.Pivot;
        trans.OffsetMax += change * (Vector2.One - trans.Pivot);
    }

    private static Vector3 PixelsPerUnit(RectTransform rectTransform)
    {
        var scaler = rectTransform.GameObject.GetAbove<CanvasScaler>()
            ?? throw new InvalidOperationException($"No canvas scales '{rectTransform.Path}'.");
        var (size, screen) = (((RectTransform)scaler.Transform).Size, scaler.Stage.Screen);
        return new Vector3(screen.Width / size.X, screen.Height / size.Y, 1);
    }
}
