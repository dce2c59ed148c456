/*
 * Hands the size of the rectangle and the border settings to the shader; ShadedImage calls Tell on
 * creation, after each frame and when the mesh is modified, so a changed property needs no further
 * call.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Widgets.Frames;

/// <summary>Gives the image on its object round corners and a line along its edge.</summary>
public sealed class RectBorder() : ShadedImage("Kd/UI/RectBorder")
{
    public float borderRaduis { get; set; } = 20;

    public RectBorderRadiusSwitch borderRadiusSwitch { get; set; } = new(true, true, true, true);

    public float borderWidth { get; set; } = 2;

    public Color borderColor { get; set; } = Color.Black;

    protected override void Tell(Material material)
    {
        material.Set("_NodeWidth", Rect.Width);
        material.Set("_NodeHeight", Rect.Height);
        material.Set("_BorderRadius", borderRaduis);
        // Round only at left top and right bottom: 1 + 4 = 5.
        material.Set("_BorderRadiusSwitch", borderRadiusSwitch.Bits);
        material.Set("_BorderWidth", borderWidth);
        material.Set("_BorderColor", borderColor);
    }
}
