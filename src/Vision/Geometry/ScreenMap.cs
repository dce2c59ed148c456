using System.Numerics;
using Fletchwise.Vision.Geometry;
using Vector = Lu.Geometry2D.Float.Vector;

namespace LuInfraredLocate.Vek;

/// <summary>
/// Where the display is in the camera's picture, and so which pixel shows which place on it. Until that is known, places are
/// pixels, and the whole picture counts as the display.
/// </summary>
public sealed class ScreenMap(LuInfraredCameraHandler cameraHandler)
{
    public const AspectRatioSetting ViewAspectRatioSetting = AspectRatioSetting.FixedHeight;

    private SeenDisplay? display;

    public LuInfraredCameraHandler CameraHandler => cameraHandler;

    /// <summary>The owner may forget the display for a while; the next corners bring it back.</summary>
    public bool Active { get; set; }

    /// <summary>
    /// null: nobody knows where the display is. Whoever shares it sees it change with the size of the pictures.
    /// </summary>
    public QuadrilateralInCamera? QuadInCamera
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    /// <summary>The upper right corner, when places are counted from the lower left one.</summary>
    public Vector2 UVSize => display?.Size ?? Vector2.Zero;

    /// <summary>The smallest rectangle of the picture that holds the display.</summary>
    public (Vector2 Lowest, Vector2 Size) QuadRect
        => display is null ? default : (display.Lowest, display.Highest - display.Lowest);

    /// <summary>null: nobody knows where the display is</summary>
    internal SeenDisplay? Display => Active ? display : null;

    /// <returns>false: there was nothing to change</returns>
    public bool RefreshCameraSize(Vector sizeNew)
    {
        if (QuadInCamera is not { } quad || quad.CameraSize == sizeNew) return false;
        quad.ReSize(sizeNew, ViewAspectRatioSetting);
        Rebuild();
        return true;
    }

    public Vector2 TransformToScreen(Vector2 vIn) => Display?.Place(vIn) ?? vIn;

    public Vector2 TransformToCamera(Vector2 vIn) => Display?.Pixel(vIn) ?? vIn;

    /// <summary>A place as a share of the display, or of the picture.</summary>
    public Vector2 UVNormalized(Vector2 location)
        => location / (Display?.Size ?? new Vector2(cameraHandler.CameraWidth, cameraHandler.CameraHeight));

    public bool UVInScreen(Vector2 v) => Display?.Holds(v) ?? true;

    private void Rebuild()
    {
        Active = QuadInCamera is not null;
        if (QuadInCamera is { } quad) display = new SeenDisplay(quad.Quad.Corners);
    }
}
