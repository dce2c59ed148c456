/*
 * Shows six pictures on one canvas, each drawn with a different shader. Build names the shader,
 * place, size and values of each, and Picture makes a material of its own for it, so values set
 * for one do not reach another. Picture also decides, by name and shape, on extra values and on
 * the sprite.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The shaders that pictures on a canvas may be drawn with.</summary>
internal static class ShaderPage
{
    /// <summary>
    /// The largest circle has radius 8 in a box of 24, which leaves 4 units clear on each side.
    /// </summary>
    private const string Target =
        """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
        <circle cx="12" cy="12" r="8" fill="#1FA4E0"/><circle cx="12" cy="12" r="5" fill="#EA3138"/>
        <circle cx="12" cy="12" r="2" fill="#FFD51F"/></svg>
        """;

    /// <summary>
    /// Widths and heights among the values repeat the size of the picture, 300 by 180. Nothing
    /// derives one from the other, so change them together.
    /// </summary>
    public static GameObject Build() => new("Canvas", new RectTransform())
    {
        With = [new CanvasScaler(), new Canvas()],
        Children =
        [
            new GameObject("Backdrop", RectTransform.Filling()) { With = [new Box { Color = "#CFE7EE" }] },
            Picture(-400, 130, 300, 180, "Kd/UI/RectBorder", ("_NodeWidth", 300), ("_NodeHeight", 180), ("_BorderRadius", 40),
                ("_BorderWidth", 8), ("_BorderRadiusSwitch", 5)),
            Picture(0, 130, 300, 180, "Kd/UI/VernierCaliper", ("_rectWidth", 300), ("_rectHeight", 180), ("_LineSpace", 20)),
            Picture(400, 130, 300, 180, "Kd/UI/ValidateJigsaw", ("_NodeWidth", 300), ("_NodeHeight", 180), ("_GapSize", 50),
                ("_GapBorderWidth", 2)),
            Picture(-400, -130, 180, 180, "Custom/Outlight", ("_Size", 60)),
            Picture(0, -130, 180, 180, "Kd/UI/InputFieldLayoutX_NoTransparent"),
            Picture(400, -130, 180, 180, "Sprites/Default"),
        ],
    };

    /// <summary>
    /// `values` may be empty, as for the last two pictures, whose materials then keep what the
    /// shader gives them.
    /// </summary>
    private static GameObject Picture(float x, float y, float width, float height, string shader,
        params ReadOnlySpan<(string Name, float Value)> values)
    {
        var material = new Material(shader);
        foreach (var (name, value) in values) material.Set(name, value);
        // The list of values holds only single floats, so the two vectors that this shader takes
        // are set here. The comparison is exact, with case.
        if (shader.EndsWith("Jigsaw", StringComparison.Ordinal))
        {
            material.Set("_OriginalPosition", new Vector4(180, 60, 0, 0));
            material.Set("_CurrentPosition", new Vector4(30, 60, 0, 0));
        }
        // Shape decides the sprite: a picture wider than high, such as 300 by 180, gets none, and
        // a square one gets the target. Widening a square one would therefore drop its drawing.
        return new GameObject(shader, RectTransform.Standing(Alignment.MiddleCenter, width, height, x, y))
        {
            With = [new Image { Sprite = width > height ? null : new VectorSprite(Target), Material = material }],
        };
    }
}
