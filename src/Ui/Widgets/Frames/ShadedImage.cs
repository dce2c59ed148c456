using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Widgets.Frames;

/// <summary>Draws the image on its object through a shader, and keeps telling that its size and settings.</summary>
public abstract class ShadedImage(string shader) : MeshEffect
{
    private Image? image; // null: not asked for yet

    protected abstract void Tell(Material material);

    protected override void OnCreated() => Settle();

    protected override void OnAfterFrame() => Settle();

    /// <summary>The image has a new size.</summary>
    protected override void Modify(CanvasMesh mesh) => Settle();

    private void Settle()
    {
        image ??= Need<Image>();
        if (image.Material is not { } material || material.Shader.Name != shader)
            image.Material = material = new Material(shader);
        Tell(material);
    }
}
