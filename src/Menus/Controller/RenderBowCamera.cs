using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>A bow that turns steadily, to turn one's own along with it.</summary>
public sealed class RenderBowCamera() : ModelCamera(ControllerBow.Build(isSecond: false), Size)
{
    private const float Size = 1.12f, LeanDegrees = 20, DegreesPerSecond = 60;

    private static readonly Slot<Shared<RenderBowCamera>> shared = new(static () => new(static () => new(), metersBelow: 600));

    private float degrees;
    private bool isSecond;

    /// <summary>For each time, <see cref="Unload"/> is to be called once.</summary>
    public static RenderBowCamera Load() => shared.Value.Load();

    public static void Unload() => shared.Value.Unload();

    /// <summary>Shows a bow of the second model from now on, or of the first.</summary>
    public void SetModel(bool isSecond)
    {
        if (isSecond == this.isSecond) return;
        this.isSecond = isSecond;
        sphere.Need<MeshRenderer>().Mesh = ControllerBow.Build(isSecond).ToMesh();
    }

    protected override void OnFrame()
    {
        degrees = (degrees + DegreesPerSecond * Clock.FrameSeconds) % 360;
        sphere.Transform.LocalRotation = Rotation.Euler(0, 0, LeanDegrees) * Rotation.Euler(0, degrees, 0);
    }
}
