using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Controller;

/// <summary>Shows the sensor as a thing that turns.</summary>
/// <param name="mode">as <see cref="RenderModuleCamera.SetMode"/> takes it</param>
internal sealed class ModulePicture(int mode) : Element
{
    private readonly RawImage image = new() { IsHitTarget = false };

    protected override void Compose(Surround surround) => GameObject.Add(image);

    protected override void OnEnabled()
    {
        RenderModuleCamera.Load();
        RenderModuleCamera.ins?.SetMode(mode);
        image.Texture = RenderModuleCamera.ins?.Picture;
    }

    protected override void OnDisabled() => RenderModuleCamera.Unload();
}
