using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Controller;

/// <summary>Shows a model that moves, and has it only as long as it is seen.</summary>
internal sealed class ModelPicture(Func<ModelCamera> load, Action unload) : Element
{
    private readonly RawImage image = new() { IsHitTarget = false };

    protected override void Compose(Surround surround) => GameObject.Add(image);

    protected override void OnEnabled() => image.Texture = load().Picture;

    protected override void OnDisabled() => unload();
}
