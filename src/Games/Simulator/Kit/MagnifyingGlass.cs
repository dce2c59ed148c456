/*
 * Feeds a magnifying shader with the pointer's place and three settings. OnFrame stores the place
 * while isStartEnlarge is on, and MaterialFor copies it with the settings into the one material
 * when a pass asks for it.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>A glass over the picture of a camera, which follows the pointer.</summary>
public sealed class MagnifyingGlass : CameraFilter
{
    private readonly Material mat = new("Custom/MagnifyingGlass");
    private Vector2 pos; // in shares of the screen

    public bool isStartEnlarge { get; set; }

    public float zoomFactor { get; set; } = 0.4f;

    public float size { get; set; } = 0.15f;

    public float edgeFactor { get; set; } = 0.05f;

    public override Material? MaterialFor(int pass)
    {
        if (mat.Shader.IsMissing) return null;
        mat.Set("_Pos", new Vector4(pos, 0, 0));
        mat.Set("_ZoomFactor", zoomFactor);
        mat.Set("_EdgeFactor", edgeFactor);
        mat.Set("_Size", size);
        return mat;
    }

    protected override void OnFrame()
    {
        // A pointer at 960 on a width of 1920 gives 0.5. With the flag off, pos keeps its last
        // value.
        if (isStartEnlarge) pos = Stage.Input.Pointer / new Vector2(Stage.Screen.Width, Stage.Screen.Height);
    }
}
