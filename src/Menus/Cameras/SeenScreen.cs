using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Vek;

namespace Fletchwise.Menus.Cameras;

/// <summary>A small picture of the camera with a line round the screen.</summary>
internal sealed class SeenScreen : Element
{
    private readonly RawImage picture = new() { Color = Theme.Night.Sunken, IsHitTarget = false };
    private readonly LineGenerator outline = CameraSheet.Outline(Theme.Night.Green);

    /// <summary>null: there is none yet</summary>
    public Texture? Texture { set => CameraSheet.Show(picture, value); }

    /// <summary>As shares of the picture from the lower left round it; empty: there is none</summary>
    public ReadOnlySpan<Vector2> Corners { set => outline.Points = CameraSheet.OnSheet(value); }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(picture);
        outline.LineThickness = 6;
        Add("Outline", RectTransform.Filling(), outline);
    }
}
